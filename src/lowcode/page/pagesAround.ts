import { inject, provide, type InjectionKey } from 'vue'

const aroundKey: InjectionKey<readonly string[]> = Symbol('pagesAround')

/** Tells the parts of a page which pages they lie in. One that opened above others begins anew. */
export function providePagesAround(pageId: string | number, isNested = false) {
  provide(aroundKey, [...(isNested ? inject(aroundKey, []) : []), String(pageId)])
}

/** A page that contains itself is drawn once more, and then no further. */
export function useRoundEnd() {
  const around = inject(aroundKey, [])
  return (pageId: string | number) => around.filter(id => id === String(pageId)).length > 1
}
