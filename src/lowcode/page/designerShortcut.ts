import { onActivated, onDeactivated, onScopeDispose } from 'vue'
import { storedLanguage } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { getDesignUrlInWebsite } from '../service/designUrl'
import { isDesktopPage } from '../service/pageAddress'
import type { PageInterface } from './pageInterface'

/** The shortcut only works for this member, and not on the platform's own pages. */
const designer = '超级管理员'
const platformsOwn = 2

/** The visible pages. The last one is on top. */
const shown: PageInterface[] = []

/** Ctrl+F12 opens the current page in the designer. */
function shortcutToPaaSPage(event: KeyboardEvent) {
  const page = shown.at(-1)
  if (!event.ctrlKey || event.key !== 'F12' || !page) return
  const { type, appId, belongType } = page.currentApps
  if (rootVm.global.currentUser?.fullName !== designer || belongType === platformsOwn) return
  event.preventDefault()
  const target = { type, appId, id: page.pageId, client: isDesktopPage() ? 0 : 1, language: storedLanguage() }
  window.open(getDesignUrlInWebsite(target))
}

/** Call this in every component that renders a whole page. */
export function offerDesigner(page: PageInterface) {
  document.addEventListener('keydown', shortcutToPaaSPage, true)
  const leave = () => {
    const index = shown.lastIndexOf(page)
    if (index >= 0) shown.splice(index, 1)
  }
  const enter = () => {
    leave()
    shown.push(page)
  }
  enter()
  onActivated(enter)
  onDeactivated(leave)
  onScopeDispose(leave)
}
