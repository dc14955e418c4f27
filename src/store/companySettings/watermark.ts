import type { CurrentUser } from '@/api/records'
import { recordFrom } from '@/commons/device/fromJson'
import { readCopy } from '@/commons/device/keepCopy'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'

/** A text; `preType` says which of the member's names is put in front of it. */
interface NamedText {
  preType?: string
  text?: string
  [field: string]: unknown
}

export interface WatermarkConfig {
  /** Where watermarks are shown: "course", "exam", "knowledge". */
  influence: string[]
  appscreen?: boolean
  video?: {
    open?: boolean | 'true'
    barrage?: NamedText
    horseRaceLamp?: NamedText
    imageWatermark?: { file?: string; opacity?: string; select?: boolean | 'true' }
  }
  fileBookImag?: NamedText & { file?: string }
  examPaper?: NamedText & { file?: string }
  [field: string]: unknown
}

/** The setting as the server sends it. */
export interface WatermarkRule extends Partial<
  Pick<WatermarkConfig, 'appscreen' | 'video' | 'fileBookImag' | 'examPaper'>
> {
  influence?: string | string[]
}

function prefixOf(preType: string | undefined, { name, fullName, organization }: CurrentUser): string {
  const shownName = fullName || name || ''
  const joined = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('-')
  const prefixes: Record<string, string> = {
    '1': shownName,
    '2': name,
    '3': joined(shownName, organization?.name),
    '4': joined(name, organization?.name),
    '5': joined(shownName, name),
  }
  return prefixes[preType ?? ''] ?? ''
}

const named = <T extends NamedText>(mark: T | undefined, user: CurrentUser): T | undefined =>
  mark && { ...mark, text: [prefixOf(mark.preType, user), mark.text].filter(Boolean).join('-') }

/** The setting with the member's names in its texts, and with full image addresses. */
export function watermarkFor(
  rule: WatermarkRule,
  user: CurrentUser,
  pictureAddress: (file: string) => string,
): WatermarkConfig {
  const pictured = <T extends { file?: string }>(mark: T | undefined): T | undefined =>
    mark?.file?.includes('configId') ? { ...mark, file: pictureAddress(mark.file) } : mark
  const { video, influence } = rule
  return {
    ...rule,
    influence: Array.isArray(influence) ? influence : recordFrom<string[]>(influence, []),
    ...(video && {
      video: {
        ...video,
        barrage: named(video.barrage, user),
        horseRaceLamp: named(video.horseRaceLamp, user),
        imageWatermark: pictured(video.imageWatermark),
      },
    }),
    fileBookImag: pictured(named(rule.fileBookImag, user)),
    examPaper: pictured(named(rule.examPaper, user)),
  }
}

/** Watermarks contain the member's name, so they must not be used for anybody else. */
export type OwnWatermark = WatermarkConfig & { memberId: string }

/** The company's watermarks. Until they are loaded, those of the member's last visit are used. The result is reactive. */
export function storedWatermark(): Partial<WatermarkConfig> {
  const own =
    rootVm.$store.state.companySettings.watermark ??
    recordFrom<Partial<OwnWatermark>>(readCopy('COURSE_WATERMAKING'), {})
  return own.memberId === memberId() ? own : {}
}

const isOn = (value: unknown) => String(value) === 'true'

/** The watermark over documents and pictures: a repeated picture or text. */
export interface DocumentMark {
  kind: '1' | '2' | string
  file?: string
  text: string
  /** Transparency as a percentage. */
  opacity: number
}

/** The watermark for documents, if the company has one. `scope`: the company chooses where it is shown. */
export function documentMark(scope?: 'course' | 'knowledge'): DocumentMark | undefined {
  const { influence = [], fileBookImag } = storedWatermark()
  if (!fileBookImag || !isOn(fileBookImag.open) || (scope && !influence.includes(scope))) return undefined
  const { type, file, text = '', opacityImg, opacityText } = fileBookImag
  const kind = String(type)
  return { kind, file, text, opacity: Number((kind === '1' ? opacityImg : opacityText) ?? 0) }
}

/** Whether the company shows watermarks on videos here. */
export function videoMarksApply(scope: 'course' | 'knowledge' | 'exam'): boolean {
  const { influence = [], video } = storedWatermark()
  return influence.includes(scope) && isOn(video?.open)
}
