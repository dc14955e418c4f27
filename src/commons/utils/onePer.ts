/** Creates a value for each object when it is first asked for. It goes together with the object. */
export function onePer<K extends object, V>(create: (key: K) => V) {
  const all = new WeakMap<K, V>()
  return (key: K): V => {
    if (!all.has(key)) all.set(key, create(key))
    return all.get(key)!
  }
}
