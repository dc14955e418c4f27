import { getTypeFile } from '@/commons/addresses/files'

/** What the attached file of an article is. Sheets and web pages are shown alike. */
export type ArticleFileKind =
  'word' | 'sheet' | 'slides' | 'text' | 'pdf' | 'picture' | 'archive' | 'audio' | 'video' | 'book'

/** The first text that occurs anywhere in the path counts. Names of pictures are those of `getTypeFile`. */
const families: [texts: string[], kind: ArticleFileKind, picture: string][] = [
  [['doc'], 'word', 'doc'],
  [['xls'], 'sheet', 'xlsx'],
  [['ppt'], 'slides', 'ppt'],
  [['txt'], 'text', 'txt'],
  [['pdf'], 'pdf', 'pdf'],
  [['jpg', 'jpeg', 'png', 'gif'], 'picture', 'img'],
  [['zip', 'rar'], 'archive', 'zip'],
  [['mp3'], 'audio', 'mp3'],
  [['mp4'], 'video', 'mp4'],
  [['epub'], 'book', 'epub'],
  [['html'], 'sheet', 'xlsx'],
]

const extensionKinds = new Map<string, ArticleFileKind>(
  families.flatMap(([texts, kind]) => texts.map((text): [string, ArticleFileKind] => [text, kind])),
)

/** The extension tells; only names without a known one are searched as a whole. */
function familyOf(path = '') {
  const name = path.toLowerCase().replaceAll('document', '')
  const extension = name.match(/\.(\w+)(?:\?.*)?$/)?.[1]?.replace(/^(doc|xls|ppt)x$/, '$1') ?? ''
  const known = extensionKinds.get(extension)
  return families.find(([texts, kind]) => (known ? kind === known : texts.some(text => name.includes(text))))
}

export const fileKindOf = (path?: string): ArticleFileKind | undefined => familyOf(path)?.[1]
export const kindPicture = (path?: string): string => getTypeFile(familyOf(path)?.[2] ?? 'img')
