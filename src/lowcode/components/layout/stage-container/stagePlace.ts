import { compNames, type StagePlace } from '../../../records/nodes'
import { stageForm } from '../../../records/references'

/** The place of what stands in a stage; on a page with the number of that stage. */
export const stagePlace = (parentUid: string): StagePlace => ({
  belongto: compNames.stage,
  parentUid,
  currentDataPath: ['code', 'item', stageForm],
})
