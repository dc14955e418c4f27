import { inject } from 'vue'

/**
 * How pages behave where the page centre's library and the client's own pages differ. A page hands its profile to the
 * pages inside it, and to everything that asks or runs something for it.
 */
export interface Profile {
  /** The root of all requests that name none; without it, that of the side that the page is on. */
  base?: string
  /** Words inside actions and refusals are translated, not said as they were typed. */
  translates: boolean
  /** The items of a list that assignments update keep what the new values leave out. */
  mergesItems: boolean
  /** Lists and records that nobody assigned are built from their rows; "true" and "false" become what they say. */
  buildsUnassigned: boolean
  /** The template of a list reads its items through the path that it names. */
  followsItems: boolean
  /** What has no value is sent as null. */
  sendsNulls: boolean
  /** A stopped run ends with the action that stopped it, also when no other follows. */
  stopsAtOnce: boolean
  /** Pages may ask something between two actions. */
  asks: boolean
  /** The field that tells which workflow a form begins. */
  workflowKey: 'processDefId' | 'procdefId'
  /** Events run on pages that are only looked at. */
  runsInPreview: boolean
  /** Components of outside libraries hear a pointer above them. */
  hearsPointerOutside: boolean
  /** System variables that its pages do not know. */
  unknownVariables: readonly string[]
  /** A messenger on a phone counts as the phone. */
  phonesFirst: boolean
  /** Personal pages have no ground and no distance of their own. */
  hasPlainPersonalPages: boolean
  /** Buttons of phones have a font of their own from the start. */
  stylesButtonFonts: boolean
  /** Components that a developer left on this device take part. */
  readsDebugNodes: boolean
  /** Pages of workflows let others call their functions. */
  offersProcessFunctions: boolean
}

export const pageProfile: Profile = {
  translates: true,
  mergesItems: true,
  buildsUnassigned: true,
  followsItems: true,
  sendsNulls: true,
  stopsAtOnce: false,
  asks: true,
  workflowKey: 'processDefId',
  runsInPreview: false,
  hearsPointerOutside: true,
  unknownVariables: [],
  phonesFirst: false,
  hasPlainPersonalPages: false,
  stylesButtonFonts: false,
  readsDebugNodes: false,
  offersProcessFunctions: false,
}

/** A plain name: the library that provides it is a script of its own. */
const profileKey = 'paasProfile'

export const useProfile = () => inject<Profile>(profileKey, pageProfile)
