/*
 * Types `$t` for templates; the import makes the declaration extend Vue's types, not replace them.
 */
import 'vue'

declare module 'vue' {
  interface ComponentCustomProperties {
    $t<Key extends string, _Words = WordsOf<Key>>(key: Key, values?: readonly unknown[]): string
  }
}
