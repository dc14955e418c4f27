import { fromThisPage } from '@/commons/feedback/thisPage'
import { occupyLine } from '@/commons/http/whenFree'
import { loadCode } from '@/commons/settings/lostCode'
import type { ActionsOf } from './types'

/** Lets a list through only when it names every action; else the compiler says which one is missing. */
type Complete<A, N extends readonly unknown[]> = [Exclude<keyof A, N[number]>] extends [never]
  ? unknown
  : { missing: Exclude<keyof A, N[number]> }

/**
 * A module's actions, whose code loads with the first call of one of them. Their names stand from the start: the store
 * has to know who owns them, and outside libraries call by name.
 */
export function lazyActions<A extends ActionsOf<any>, const N extends readonly (keyof A & string)[]>(
  load: () => Promise<{ default: A }>,
  names: N & Complete<A, N>,
): A {
  let loaded: A | undefined
  const action =
    (name: keyof A): ActionsOf<any>[string] =>
    (context, payload) => {
      // Once the code is there, an action starts at once, as its callers may rely on.
      if (loaded) return loaded[name]!(context, payload)
      // The member may turn to another page before it comes.
      const begin = fromThisPage()
      return occupyLine(loadCode(load)).then(module =>
        begin(() => (loaded = module.default)[name]!(context, payload)),
      )
    }
  return Object.fromEntries(names.map(name => [name, action(name)])) as A
}
