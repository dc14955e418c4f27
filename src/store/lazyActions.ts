import { fromThisPage } from '@/commons/feedback/thisPage'
import { occupyLine } from '@/commons/http/whenFree'
import { loadCode } from '@/commons/settings/lostCode'
import type { ActionsOf } from './types'

/** Makes the compiler report an action that is missing in the list of names. */
type Complete<A, N extends readonly unknown[]> = [Exclude<keyof A, N[number]>] extends [never]
  ? unknown
  : { missing: Exclude<keyof A, N[number]> }

/**
 * Actions whose code is loaded at the first call of one of them. Their names are listed, because the store needs them at
 * the start, and external libraries call actions by name.
 */
export function lazyActions<A extends ActionsOf<any>, const N extends readonly (keyof A & string)[]>(
  load: () => Promise<{ default: A }>,
  names: N & Complete<A, N>,
): A {
  let loaded: A | undefined
  const action =
    (name: keyof A): ActionsOf<any>[string] =>
    (context, payload) => {
      // Once the code is loaded, an action starts synchronously: callers may rely on that.
      if (loaded) return loaded[name]!(context, payload)
      // The member may open another page while the code is loading.
      const begin = fromThisPage()
      return occupyLine(loadCode(load)).then(module =>
        begin(() => (loaded = module.default)[name]!(context, payload)),
      )
    }
  return Object.fromEntries(names.map(name => [name, action(name)])) as A
}
