import { inject, provide, type InjectionKey } from 'vue'

const aroundKey: InjectionKey<readonly string[]> = Symbol('pagesAround')

/** Provides the ids of all pages around a component. A modal page starts a new list. */
export function providePagesAround(pageId: string | number, isNested = false) {
  provide(aroundKey, [...(isNested ? inject(aroundKey, []) : []), String(pageId)])
}

/** Prevents endless nesting: a page that contains itself is rendered only once more. */
export function useRoundEnd() {
  const around = inject(aroundKey, [])
  return (pageId: string | number) => around.filter(id => id === String(pageId)).length > 1
}
