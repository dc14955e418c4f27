/*
 * Turns the picture names that pages use into data URLs. A name is first replaced by the one whose
 * picture it shares, then looked up in the table of drawings, and the drawing found is made in the
 * accent colour of the current skin. Finished addresses are kept in a map that both `defaultCover`
 * and `filePicture` fill, so a picture is drawn once per colour.
 */
import {
  Award,
  Backpack,
  BookOpen,
  Briefcase,
  Building2,
  CircleDot,
  ClipboardCheck,
  ClipboardList,
  ClipboardPen,
  Columns3,
  DoorOpen,
  Droplets,
  ExternalLink,
  FileCheck,
  FilePen,
  Folder,
  Gamepad2,
  GraduationCap,
  Hash,
  Image,
  Images,
  Layers,
  Lightbulb,
  Link,
  Medal,
  Mic,
  MonitorPlay,
  Newspaper,
  NotebookPen,
  Orbit,
  Presentation,
  Radio,
  ScanFace,
  School,
  ScrollText,
  ThumbsUp,
  Trophy,
  UserRound,
  UserRoundCog,
  UserStar,
} from '@lucide/vue'
import { accentColor } from '../settings/skins'
import { badge, banner, cover, documentBadge, documentCover, documentIcon, type Drawing } from './draw'

/** The default pictures, by the names that pages use. */
const drawings = {
  course: cover(BookOpen),
  subject: cover(Layers),
  news: cover(Newspaper),
  match: cover(Trophy),
  trophy: badge(Award),
  job: cover(Briefcase),
  research: cover(ClipboardList),
  subResearch: cover(ClipboardPen),
  assess: cover(ClipboardCheck),
  url: cover(Link),
  person: badge(UserRound),
  userPC: badge(UserRoundCog),
  class: cover(School),
  topic: badge(Hash),
  banner: banner(Images),
  bigBanner: banner(Image),
  lanBanner: banner(Presentation),
  keBanner: banner(GraduationCap),
  navigation: badge(Folder),
  gradeImg: badge(Medal),
  gensee: cover(Radio),
  newLive: cover(MonitorPlay),
  exam: cover(FilePen),
  subExam: cover(FileCheck),
  gameList: cover(Gamepad2),
  studyBag: cover(Backpack),
  recommendImg: cover(ThumbsUp),
  croomItemDef: cover(DoorOpen),
  column: cover(Columns3),
  branchShow: badge(Building2),
  cover_external: cover(ExternalLink),
  mode_tip: badge(Lightbulb),
  face: badge(ScanFace),
  voice: badge(Mic),
  default_watermark: badge(Droplets),
  knowledgeEnjoy: badge(UserStar),
  knowledgeContent1: cover(ScrollText),
  knowledgeContent2: badge(NotebookPen),
  knowledgeCircle1: cover(Orbit),
  knowledgeCircle2: badge(CircleDot),

  knowledge: documentCover('DOC'),
  'knowledge-Mp4': documentCover('MP4'),
  'knowledge-Mp3': documentCover('MP3'),
  'knowledge-Pdf': documentCover('PDF'),
  'knowledge-Xls': documentCover('XLS'),
  'knowledge-Ppt': documentCover('PPT'),
  'knowledge-Epub': documentCover('EPUB'),
  'knowledge-Txt': documentCover('TXT'),

  cover_word: documentBadge('DOC'),
  cover_wps: documentBadge('WPS'),
  cover_excel: documentBadge('XLS'),
  cover_ppt: documentBadge('PPT'),
  cover_pdf: documentBadge('PDF'),
  cover_txt: documentBadge('TXT'),
  cover_epub: documentBadge('EPUB'),
  cover_img: documentBadge('IMG'),
  cover_mp3: documentBadge('MP3'),
  cover_mp4: documentBadge('MP4'),

  voice_word: documentIcon('DOC'),
  voice_excel: documentIcon('XLS'),
  voice_ppt: documentIcon('PPT'),
  voice_pdf: documentIcon('PDF'),
  voice_txt: documentIcon('TXT'),
  voice_epub: documentIcon('EPUB'),
  voice_zip: documentIcon('ZIP'),
  voice_mp3: documentIcon('MP3'),
  voice_mp4: documentIcon('MP4'),
} satisfies Record<string, Drawing>

/** Each also has a file in public/covers: run `node tools/sharedCovers.mjs` after a change. */
export const pictureNames = Object.keys(drawings) as (keyof typeof drawings)[]

/** Names that share another one's picture. Pages do write "spceial". */
const sharedPictures = {
  courseOther: 'course',
  spceial: 'subject',
  activity: 'research',
  user: 'person',
  smallBanner: 'bigBanner',
  'knowledge-Default': 'navigation',
  live: 'gensee',
  'knowledge-Doc': 'knowledge',
} as const satisfies Record<string, keyof typeof drawings>

/**
 * Looks at own keys only, so that a name such as "constructor" is not found on the prototype. It
 * also narrows the key's type, which lets `pictureOf` index the tables without a cast.
 */
const isKnown = <T extends object>(table: T, key: string): key is keyof T & string =>
  Object.hasOwn(table, key)

/**
 * Addresses already made, by accent colour and name. Entries are not removed, so going back to an
 * earlier skin finds its pictures again.
 */
const drawn = new Map<string, string>()

/** The drawing in the skin's accent colour, as a data URL. */
function addressOf(name: string, drawing: Drawing) {
  // Read on each call, not once at load: after a change of skin the key differs and the picture is
  // drawn anew.
  const accent = accentColor()
  const key = `${accent} ${name}`
  const known = drawn.get(key)
  if (known) return known
  // Encoding is necessary: a bare "#", as in `fill="#fff"`, would start the URL's fragment and cut
  // the picture off.
  const address = `data:image/svg+xml,${encodeURIComponent(drawing(accent))}`
  drawn.set(key, address)
  return address
}

/** The picture for a name, if there is one. */
export function pictureOf(kind: string): keyof typeof drawings | undefined {
  // Only one step is followed, so a shared name must point straight at a drawing, as "live" does
  // at "gensee". Other names pass unchanged and are tested against the drawings next: "course" is
  // found, an unknown name gives `undefined`.
  const name = isKnown(sharedPictures, kind) ? sharedPictures[kind] : kind
  return isKnown(drawings, name) ? name : undefined
}

/** The address of the default picture for a name, or an empty text. */
export function defaultCover(kind: string): string {
  // The name found is used for the cache key, not the one asked for, so "user" and "person" share
  // one entry.
  const picture = pictureOf(kind)
  return picture ? addressOf(picture, drawings[picture]) : ''
}

/**
 * Takes labels that have no entry in the table. The prefix keeps them apart in the cache: the
 * label "course" is stored under "file course" and cannot return the course cover.
 */
export const filePicture = (label: string) => addressOf(`file ${label}`, documentIcon(label))
