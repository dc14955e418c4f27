declare module 'virtual:texts/*' {
  const texts: Record<string, string>
  export default texts
}

/** The words of each key, filled by `npm run check`. */
interface TextWords {}
type WordsOf<Key extends string> = Key extends keyof TextWords ? TextWords[Key] : unknown
