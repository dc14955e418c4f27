import { t } from '@/commons/texts/i18n'
import { notify } from '../service/words'
import type { PageInterface } from './pageInterface'

interface Lookup {
  ask: () => Promise<unknown>
  answer: Promise<unknown>
}

/** What a page still reads to complete its values, such as a sum or the name of a person: nothing is sent without it. */
const open = new WeakMap<PageInterface, Map<object, Lookup>>()

/** Asks. What fails is asked again before the page sends anything. A newer lookup takes the place of one with its `key`. */
export function followLookup<T>(page: PageInterface, ask: () => Promise<T>, key: object = ask): Promise<T> {
  const lookups = open.get(page) ?? new Map<object, Lookup>()
  open.set(page, lookups)
  const answer = ask()
  lookups.set(key, { ask, answer })
  answer.then(
    () => lookups.get(key)?.answer === answer && lookups.delete(key),
    () => undefined,
  )
  return answer
}

/** What follows an answer may ask for the next one, such as the tax on a sum. */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** False where something stays unknown. The member reads why. */
export async function lookupsEnded(page: PageInterface): Promise<boolean> {
  try {
    for (await settled(); open.get(page)?.size; await settled())
      await Promise.all(
        [...open.get(page)!].map(([key, { ask, answer }]) =>
          answer.catch(() => followLookup(page, ask, key)),
        ),
      )
    return true
  } catch (failure) {
    console.log('lookup:', failure)
    notify(t('lkh.client.status.loadError'))
    return false
  }
}
