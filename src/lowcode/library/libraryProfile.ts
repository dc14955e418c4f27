import type { Profile } from '../profile'

/** Pages inside the page centre. */
export const libraryProfile: Profile = {
  base: 'gwapi/v1',
  translates: false,
  mergesItems: false,
  buildsUnassigned: false,
  followsItems: false,
  sendsNulls: false,
  stopsAtOnce: true,
  asks: false,
  workflowKey: 'procdefId',
  runsInPreview: true,
  hearsPointerOutside: false,
  unknownVariables: ['redirectUri', 'account', 'loginStatus'],
  phonesFirst: true,
  hasPlainPersonalPages: true,
  stylesButtonFonts: true,
  readsDebugNodes: true,
  offersProcessFunctions: true,
}
