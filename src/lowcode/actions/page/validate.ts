import { nextTick } from 'vue'
import type { ActionOf } from '../../records/actions'
import { say } from '../../service/words'
import { uidOf, type Validator } from '../../page/pageModule'
import { reveal } from '../../page/reveal'
import { getI18nText } from '../../texts'
import type { EventManage } from '../EventManage'

const unchecked = ['disabled', 'hide', 'showText']

/** Validates the fields of the page. If one fails, scrolls to the first invalid field and returns false. */
export async function _validateRule(
  manage: EventManage,
  { params }: ActionOf<'setSystemAction'>,
): Promise<boolean> {
  const wanted = params?.validComps as string[] | undefined
  const isChecked = (uid?: string) => {
    if (uid === undefined) return !wanted
    if (wanted && !wanted.includes(uid)) return false
    const { operator, editType } = manage._findComponentObj(uid)?.compAttr ?? {}
    return !unchecked.includes(operator ?? '') && !unchecked.includes(editType ?? '')
  }

  // Earlier actions may have shown or hidden fields: wait until they are rendered.
  await nextTick()
  // Visible fields come before those in another tab or a collapsed section.
  let highest: { element?: Element | null; top: number; isHidden: boolean } | undefined
  for (const entry of manage.page.saasDataValidators) {
    const uid = uidOf(entry)
    if (!isChecked(uid)) continue
    const check: Validator = typeof entry === 'function' ? entry : entry.validator
    // A validator that throws says nothing about the value, so it is ignored.
    const result = await Promise.resolve()
      .then(check)
      .catch(error => console.error(`check of ${uid}:`, error))
    if (!result || result.success !== false) continue
    const { top = 0, type, messageI18n, message, element } = result
    const isHidden = type === 'modal'
    if (!highest || (isHidden === highest.isHidden ? top < highest.top : highest.isHidden))
      highest = { element: element ?? (uid ? document.getElementById(uid) : undefined), top, isHidden }
    if (isHidden) {
      const text = manage.page.profile.translates ? getI18nText(messageI18n, message) : (message ?? '')
      say(text, { type: 'error' })
    }
  }
  if (!highest) return true
  await reveal(highest.element)
  manage.callbacks.onValidateFail?.()
  return false
}

/** Validates the fields. An invalid one stops the run. */
export default async (manage: EventManage, action: ActionOf<'setSystemAction'>) =>
  (await _validateRule(manage, action)) ? undefined : false
