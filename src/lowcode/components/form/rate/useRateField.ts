import { isEmpty } from '../../../values/paths'
import type { NodeProps } from '../../nodeProps'
import { typedValue } from '../typedValue'
import { useField } from '../useField'

/** A number of stars. The default may be stored as text. */
export const useRateField = (props: Readonly<NodeProps>) =>
  useField(props, {
    ...typedValue,
    start(compAttr) {
      const stars = typedValue.start(compAttr)
      return isEmpty(stars) ? undefined : Number(stars)
    },
  })
