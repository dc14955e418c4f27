import type { CanvasPage, PageConfig, PageReference, PortalPage } from '@/api/canvas'
import { fromJson } from '@/commons/device/fromJson'

/** A page of the centre: laid out from blocks (`layout`), or put together from components. */
export interface CenterPage {
  id: string
  label: string
  layout?: string
  /** The configured page to draw where there is no layout. */
  configuredPage?: string
  client: number | string
  settings: { identity?: string[]; hide?: boolean; pageSort?: number; labelKey?: string }
}

type Identity = Partial<Record<'supervisor' | 'lecturer' | 'classTeacher' | 'expert', boolean>>

/** Which role each word of a page's settings asks for. Everybody is a student. */
const roles: Record<string, (identity: Identity) => boolean | undefined> = {
  teacher: ({ classTeacher }) => classTeacher,
  expert: ({ expert }) => expert,
  lecturer: ({ lecturer }) => lecturer,
  director: ({ supervisor }) => supervisor,
  student: () => true,
}

const settingsOf = (text?: string) => fromJson<CenterPage['settings']>(text, {})
const phone = 2

export const fromCanvas = ({ id, label = '', layout, client = '', extraParam }: CanvasPage): CenterPage => ({
  id,
  label,
  layout,
  client,
  settings: settingsOf(extraParam),
})

export const fromReference = ({ id, label = '', canvasPageConfigId, type = 0, extraParam }: PageReference) =>
  ({
    id,
    label,
    configuredPage: canvasPageConfigId,
    client: type,
    settings: settingsOf(extraParam),
  }) satisfies CenterPage

/** Pages of the portal's template are numbered otherwise: 1 is for phones. */
export const fromPortal = ({ id, label, extra_param, client }: PortalPage): PageReference => ({
  id,
  label,
  canvasPageConfigId: id,
  extraParam: extra_param,
  type: client + 1,
})

const inOrder = (pages: CenterPage[]) =>
  pages.sort((one, other) => (one.settings.pageSort ?? 0) - (other.settings.pageSort ?? 0))

/** The pages meant for a member with these roles, in their order. */
export const pagesFor = (pages: readonly CenterPage[], identity: Identity) =>
  inOrder(
    pages.filter(
      ({ client, settings }) =>
        client === phone &&
        settings.hide !== true &&
        (settings.identity ?? []).some(role => roles[role]?.(identity)),
    ),
  )

/** A preview shows every page for phones, to whomever it is meant. */
export const pagesForPreview = (pages: readonly CenterPage[]) =>
  inOrder(pages.filter(({ client }) => Number(client) === phone))

export const isConfigured = ({ category }: PageConfig) => category === 2
