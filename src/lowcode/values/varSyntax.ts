/** References inside formulas: "@component##uid##" on pages, "@input##name##" in flows. */
const pageReference =
  /@(?:param|component|variable|cache|system|interface|config|partVariable)##(?:(?!##).)*##/gs
const flowReference = /@(?:node|input|output|inner|system)##[$a-z_][$\w]+##/g

export const varSyntax = {
  page: {
    getVarList: (text: string): string[] => text.match(pageReference) ?? [],
    getvarDetail: <T>(map: Record<string, T>, list: string[], index: number) => map[list[index]!],
  },
  flow: {
    /** Escapes the first "$" of each reference, as the texts are used in regular expressions. */
    getVarList: (text: string): string[] =>
      (text.match(flowReference) ?? []).map(reference => reference.replace('$', '\\$')),
    getvarDetail: <T>(map: Record<string, T>, list: string[], index: number) =>
      map[list[index]!.replace('\\$', '$')],
  },
}
