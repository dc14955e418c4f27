import { onActivated, onDeactivated, onScopeDispose } from 'vue'
import { storedLanguage } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { getDesignUrlInWebsite } from '../service/designUrl'
import { isDesktopPage } from '../service/pageAddress'
import type { PageInterface } from './pageInterface'

/** Only this member is led to the designer, and only from pages that are not the platform's own. */
const designer = '超级管理员'
const platformsOwn = 2

/** The pages on the screen, the topmost last. */
const shown: PageInterface[] = []

/** Ctrl and F12 open the page in the designer. Who is signed in and what is shown count when the keys are pressed. */
function shortcutToPaaSPage(event: KeyboardEvent) {
  const page = shown.at(-1)
  if (!event.ctrlKey || event.key !== 'F12' || !page) return
  const { type, appId, belongType } = page.currentApps
  if (rootVm.global.currentUser?.fullName !== designer || belongType === platformsOwn) return
  event.preventDefault()
  const target = { type, appId, id: page.pageId, client: isDesktopPage() ? 0 : 1, language: storedLanguage() }
  window.open(getDesignUrlInWebsite(target))
}

/** To be called by whatever draws a whole page. */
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
