/*
 * Shares one flag across the app, set from the device's copy on loading and corrected by
 * `refreshTheme`.
 */
import { ref } from 'vue'
import { ruleValue } from '@/store/rules'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { rootVm } from '@/commons/rootView'

const key = 'app_game_style'

/** The red look of the game; the company decides, and the device remembers. */
export const isRed = ref(readCopy(key) === '1')

export async function refreshTheme() {
  const organizationId = rootVm.global.currentUser?.companyOrganization?.id
  try {
    const asked = `GAME_THEME_CONFIG&organizationId=${organizationId}`
    const { body } = await rootVm.$store.dispatch('getWebConfByKeyAction', asked)
    const theme = ruleValue<unknown>(body, undefined)
    // Without a rule both the flag and the copy stay as they were, as they do after a failure.
    if (theme === undefined) return
    // The number 1 and the string '1' both mean red.
    isRed.value = String(theme) === '1'
    keepCopy(key, isRed.value ? '1' : '0')
  } catch (error) {
    console.log('game theme:', error)
  }
}
