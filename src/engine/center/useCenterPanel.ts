import { computed, shallowRef } from 'vue'
import { i18nBackLocale } from '@/commons/texts/i18n'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { useStore } from '@/store/useStore'
import type { BlockSettings } from '../layout/records'
import { useSiteRefresh } from '../site'
import { registerCenterStore } from './store'

/** What a layout hands to each panel. */
export interface PanelInputs {
  params?: BlockSettings
  /** An administrator looks at it: it shows samples, and asks for nothing. */
  preview?: boolean
  options?: object
}

/**
 * What the panels of role centres share: their settings, their title, and when they read anew.
 *
 *     const props = defineProps<PanelInputs>()
 *     const rows = useRecord(() => props.preview ? samples() : readRows(configParams.value))
 *     const { configParams, titleOf, handleConfigData } = useCenterPanel(props, () => rows.reload())
 *     defineExpose({ handleConfigData })
 *
 *     <EPanel :title="titleOf('d-name')" :record="rows"> … </EPanel>
 *
 * A panel is one component and one line in `panels.ts`.
 */
export function useCenterPanel(inputs: Readonly<PanelInputs>, read: () => unknown) {
  registerCenterStore(useStore())

  const designed = shallowRef<BlockSettings>()
  const configParams = computed((): BlockSettings => {
    const own = inputs.params ?? {}
    return inputs.preview ? (designed.value ?? own.extraParam ?? own) : own
  })

  /** The designer calls it with the new settings of any panel. */
  function handleConfigData(config: BlockSettings) {
    const own = inputs.params ?? {}
    if (config.newID !== (own.newID ?? own.extraParam?.newID)) return
    designed.value = config
    read()
  }

  /** The text of a slot, or the name that an administrator typed: some panels keep it as `label`. */
  function titleOf(slot: string, field: 'name' | 'label' = 'name'): string {
    const { i18n, [field]: name = inputs.params?.[field] } = configParams.value
    return i18nBackLocale({ i18nKey: i18n?.[slot], name: String(name ?? '') })
  }

  useShownAgain(read)
  useSiteRefresh(read)
  return { configParams, titleOf, handleConfigData }
}
