import { computed } from 'vue'
import type { StyleConfig } from '@/lowcode/records/styles'

type Group = keyof StyleConfig
const everySide = (value: boolean) => ({ top: value, right: value, bottom: value, left: value })

/**
 * A style's groups as the fields of one form. A group comes into the style with the first value that somebody gives it:
 * without one the look is the component's own.
 */
export function styleFields(owner: { styleConfig?: StyleConfig }) {
  const groupOf = <G extends Group>(name: G) => owner.styleConfig?.[name] as Record<string, any> | undefined
  function write(name: Group, values: Record<string, unknown>) {
    owner.styleConfig = { ...owner.styleConfig, [name]: { ...groupOf(name), ...values } }
  }
  const field = <T>(name: Group, key: string) =>
    computed<T>({ get: () => groupOf(name)?.[key], set: value => write(name, { [key]: value ?? undefined }) })
  const sides = (name: 'margin' | 'padding') =>
    computed<Record<string, number>>({ get: () => groupOf(name) ?? {}, set: values => write(name, values) })

  return {
    width: computed({
      get: () => {
        const { width } = owner.styleConfig?.size ?? {}
        return width?.type === '2' ? 0 : width?.unit === 'box-count' ? Number(width.value) : undefined
      },
      set: value => write('size', { width: value ? { type: '1', unit: 'box-count', value } : { type: '2' } }),
    }),
    height: computed({
      get: () => Number(owner.styleConfig?.size?.height?.value) || undefined,
      set: value => write('size', { height: { type: '1', unit: 'px', value: value ?? '' } }),
    }),
    ground: computed({
      get: () => groupOf('background')?.colorValue,
      set: value => write('background', { type: 'color', colorValue: value }),
    }),
    fontSize: field<number | undefined>('font', 'fontSize'),
    color: field<string>('font', 'color'),
    fontWeight: field<number | undefined>('font', 'fontWeight'),
    textAlign: field<string>('font', 'textAlign'),
    margin: sides('margin'),
    padding: sides('padding'),
    hasBorder: computed({
      get: () => Object.values(owner.styleConfig?.border?.show ?? {}).some(Boolean),
      set: isOn => write('border', { show: everySide(isOn) }),
    }),
    borderWidth: field<number | undefined>('border', 'width'),
    borderColor: field<string>('border', 'color'),
    radius: computed({
      get: () => owner.styleConfig?.radius?.size,
      set: size => write('radius', { size: size ?? 0, position: everySide(Boolean(size)) }),
    }),
  }
}
