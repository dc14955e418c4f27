import { shallowRef, type ShallowRef } from 'vue'

export interface KitIcon {
  icon: { attrs: Record<string, string>; children?: { tag: string; attrs: Record<string, string> }[] }
}

const folder = '/node_modules/@ant-design/icons-svg/es/asn/'
const files = import.meta.glob<KitIcon>('/node_modules/@ant-design/icons-svg/es/asn/*Outlined.js', {
  import: 'default',
})
const icons = new Map<string, ShallowRef<KitIcon | undefined>>()

const pascalCase = (name: string) =>
  name.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase()).replace('Outlined', '')

/** An icon by its stored name, such as "step-backward"; it comes when it is first asked for. */
export function kitIcon(name: string): ShallowRef<KitIcon | undefined> {
  let icon = icons.get(name)
  if (!icon) {
    icons.set(name, (icon = shallowRef()))
    const target = icon
    files[`${folder}${pascalCase(name)}Outlined.js`]?.().then(
      loaded => (target.value = loaded),
      error => console.log('icon:', error),
    )
  }
  return icon
}
