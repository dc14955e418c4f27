/*
 * Turns the nested style configuration of a component into flat, writable computed values to which
 * form controls can bind. Reads look up `owner.styleConfig` anew, and a write replaces that object
 * by a new one in which the changed group is merged, so the other groups and the other keys of
 * that group survive. Fields that need more than one stored key, such as the corner, the picture
 * or the radius, translate between the form value and the stored shape themselves.
 */
import { computed } from 'vue'
import type { StyleConfig } from '@/lowcode/records/styles'

type Group = keyof StyleConfig
const everySide = (value: boolean) => ({ top: value, right: value, bottom: value, left: value })

/**
 * The groups of a style as fields of one form. A group is created when its first value is set. Without it, the
 * component's default style applies. `room` is the free space around a box with an absolute position.
 */
export function styleFields(
  owner: { styleConfig?: StyleConfig },
  room: () => { width: number; height: number },
) {
  const groupOf = <G extends Group>(name: G) => owner.styleConfig?.[name] as Record<string, any> | undefined
  function write(name: Group, values: Record<string, unknown>) {
    // The merge goes one level deep: setting `size.height` keeps `size.width`, but the old
    // `height` object is replaced as a whole, including its type and unit.
    owner.styleConfig = { ...owner.styleConfig, [name]: { ...groupOf(name), ...values } }
  }
  const field = <T>(name: Group, key: string) =>
    computed<T>({ get: () => groupOf(name)?.[key], set: value => write(name, { [key]: value ?? undefined }) })
  const sides = (name: 'margin' | 'padding') =>
    computed<Record<string, number>>({ get: () => groupOf(name) ?? {}, set: values => write(name, values) })
  const height = (key: 'height' | 'minHeight' | 'maxHeight') =>
    computed({
      // An emptied field is stored as '' and reads as undefined again, as do 0 and text that is
      // not a number.
      get: () => Number(owner.styleConfig?.size?.[key]?.value) || undefined,
      set: value => write('size', { [key]: { type: '1', unit: 'px', value: value ?? '' } }),
    })

  return {
    width: computed({
      get: () => {
        const { width } = owner.styleConfig?.size ?? {}
        return width?.type === '2' ? 0 : width?.unit === 'box-count' ? Number(width.value) : undefined
      },
      // 0 and undefined both store type '2', which reads back as 0. Other units than box-count
      // read as undefined.
      set: value => write('size', { width: value ? { type: '1', unit: 'box-count', value } : { type: '2' } }),
    }),
    height: height('height'),
    minHeight: height('minHeight'),
    maxHeight: height('maxHeight'),
    overflow: computed({
      get: () => owner.styleConfig?.size?.overflow?.value,
      set: value => write('size', { overflow: { value } }),
    }),
    /** Changes the reference corner without moving the box. */
    corner: computed<string>({
      get: () => groupOf('position')?.relativePosition ?? 'left top',
      set: corner => {
        const { x = 0, y = 0, relativePosition: before = 'left top' } = owner.styleConfig?.position ?? {}
        // An edge is turned if just one of the two corners names it. The distance from the
        // opposite edge is the free space minus the old distance: with a width of 275, x = 30 from
        // the left becomes 245 from the right, and turning back gives 30 again.
        const isTurned = (edge: string) => corner.includes(edge) !== before.includes(edge)
        const { width, height: free } = room()
        write('position', {
          relativePosition: corner,
          x: isTurned('left') ? width - x : x,
          y: isTurned('top') ? free - y : y,
        })
      },
    }),
    x: field<number | undefined>('position', 'x'),
    y: field<number | undefined>('position', 'y'),
    ground: computed({
      get: () => groupOf('background')?.colorValue,
      // Choosing a colour also changes the type, so `picture` reads undefined from then on,
      // although `imageDetail` stays in the group.
      set: value => write('background', { type: 'color', colorValue: value }),
    }),
    picture: computed({
      get: () => (groupOf('background')?.type === 'image' ? groupOf('background')?.imageDetail : undefined),
      set: imageDetail => write('background', { type: imageDetail ? 'image' : 'color', imageDetail }),
    }),
    pictureSize: field<string>('background', 'backgroundImageType'),
    opacity: field<number | undefined>('opacity', 'opacityValue'),
    fontSize: field<number | undefined>('font', 'fontSize'),
    color: field<string>('font', 'color'),
    fontWeight: field<number | undefined>('font', 'fontWeight'),
    textAlign: field<string>('font', 'textAlign'),
    verticalAlign: field<string>('font', 'verticalAlign'),
    direction: computed({
      get: () => owner.styleConfig?.direction,
      // The direction is stored directly under its key and not as a group of values, so `write`,
      // which spreads a group, does not fit.
      set: direction => (owner.styleConfig = { ...owner.styleConfig, direction }),
    }),
    margin: sides('margin'),
    padding: sides('padding'),
    hasBorder: computed({
      // One visible side is enough to count as a border, but setting the field shows or hides all
      // four sides together.
      get: () => Object.values(owner.styleConfig?.border?.show ?? {}).some(Boolean),
      set: isOn => write('border', { show: everySide(isOn) }),
    }),
    borderWidth: field<number | undefined>('border', 'width'),
    borderColor: field<string>('border', 'color'),
    radius: computed({
      get: () => owner.styleConfig?.radius?.size,
      set: size => write('radius', { size: size ?? 0, position: everySide(Boolean(size)) }),
    }),
    shadow: field<number | undefined>('shadow', 'long'),
    shadowDirection: field<string>('shadow', 'direction'),
    shadowColor: field<string>('shadow', 'color'),
  }
}
