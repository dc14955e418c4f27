import type { Store } from 'vuex'

/*
 * The names of all modules. Each adds its own by declaration merging, so that a wrong name or payload does not compile,
 * and an editor can jump from a `dispatch` to its action.
 */
export interface RootState {}
export interface Mutations {}
export interface Actions {}
export interface Getters {}

type Fn = (...args: never[]) => unknown

export interface Commit {
  <K extends keyof Mutations>(type: K, ...payload: Parameters<Extract<Mutations[K], Fn>>): void
}

export interface Dispatch {
  <K extends keyof Actions>(
    type: K,
    ...payload: Parameters<Extract<Actions[K], Fn>>
  ): Promise<Awaited<ReturnType<Extract<Actions[K], Fn>>>>
}

export interface Context<S = unknown> {
  state: S
  rootState: RootState
  getters: Getters
  rootGetters: Getters
  commit: Commit
  dispatch: Dispatch
}

export interface AppStore extends Omit<Store<RootState>, 'commit' | 'dispatch' | 'getters'> {
  readonly getters: Getters
  commit: Commit
  dispatch: Dispatch
}

/** The types of a module's mutations or actions for their callers. */
export type Callable<T> = {
  [K in keyof T]: T[K] extends (context: never, ...rest: infer R) => infer O ? (...rest: R) => O : never
}

/** The types of a module's getters for their readers. */
export type Readable<T> = { readonly [K in keyof T]: T[K] extends (...args: never[]) => infer O ? O : never }

type AnyMutations<S> = Record<string, (state: S, payload: never) => void>
/** Actions of a module with the state `S`. */
export type ActionsOf<S> = Record<string, (context: Context<S>, payload: never) => unknown>
type AnyGetters<S> = Record<string, (state: S, getters: Getters, rootState: RootState) => unknown>

export interface StoreModule<S = any, M = AnyMutations<S>, A = ActionsOf<S>, G = AnyGetters<S>> {
  state: () => S
  mutations: M
  actions: A
  getters: G
}

/** Returns the module unchanged; it only adds the types of `commit`, `dispatch` and `rootState`. */
export function defineModule<
  S,
  const M extends AnyMutations<S>,
  const A extends ActionsOf<S>,
  const G extends AnyGetters<S>,
>(module: { state: () => S; mutations?: M; actions?: A; getters?: G }): StoreModule<S, M, A, G> {
  return { mutations: {} as M, actions: {} as A, getters: {} as G, ...module }
}

type Prefixed<N extends string, T> = { [K in keyof T & string as `${N}/${K}`]: T[K] }

/**
 * A module whose names start with the module's own name ("system/SET_LANG"). They are written out, without Vuex
 * namespaces, so that `commit` and `dispatch` take full names in every module.
 */
export function defineNamespacedModule<
  const N extends string,
  S,
  const M extends AnyMutations<S>,
  const A extends ActionsOf<S>,
  const G extends AnyGetters<S>,
>(
  name: N,
  module: { state: () => S; mutations?: M; actions?: A; getters?: G },
): StoreModule<S, Prefixed<N, M>, Prefixed<N, A>, Prefixed<N, G>> {
  const prefixed = (members: object = {}) =>
    Object.fromEntries(Object.entries(members).map(([key, member]) => [`${name}/${key}`, member]))
  return {
    state: module.state,
    mutations: prefixed(module.mutations) as Prefixed<N, M>,
    actions: prefixed(module.actions) as Prefixed<N, A>,
    getters: prefixed(module.getters) as Prefixed<N, G>,
  }
}
