import { h, type VNode } from 'vue'
import NamedIcon from '@/components/NamedIcon.vue'
import { usePage } from '../../page/pageInterface'
import { getStandardFileUrl } from '../../service/fileUrl'
import { kitIcon, type KitTheme } from './kitIcons'
import './icons.css'

/** A company's own icons are stored under its id. Copied pages may still contain the id of another company. */
function pictureAddress(path: string) {
  if (!path.includes('?')) return path
  const { companyId } = usePage().currentApps
  const isOwn = path.includes('standard=0') && companyId && companyId !== 'default'
  return getStandardFileUrl(isOwn ? path.replace(/^[^/]*/, companyId) : path)
}

const paleColour = 'color-mix(in srgb, currentColor 15%, #fff)'

/** Draws a stored icon, which is the path of a picture, a class of the icon font or the name of a library icon. */
export function IconType({ paasIcon, theme }: { paasIcon: string; theme?: KitTheme }): VNode {
  if (paasIcon.includes('/')) return h('img', { class: 'icon-image', src: pictureAddress(paasIcon), alt: '' })
  if (paasIcon.includes('icon-com'))
    return h('i', { class: ['icon-com', paasIcon] }, [
      h(NamedIcon, { name: paasIcon.replace('icon-com-', '') }),
    ])
  const icon = kitIcon(paasIcon, theme).value?.icon
  const kit = typeof icon === 'function' ? icon('currentColor', paleColour) : icon
  // An empty box keeps the space until the icon has loaded.
  if (!kit) return h('i', { class: 'icon-image' })
  return h(
    'svg',
    { ...kit.attrs, class: 'icon-image', fill: 'currentColor', 'aria-hidden': true },
    kit.children?.map(({ tag, attrs }) => h(tag, attrs)),
  )
}
IconType.props = ['paasIcon', 'theme']
