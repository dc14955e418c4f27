import { compNames, type StagePlace } from '../../../records/nodes'
import { stageForm } from '../../../records/references'

/** Tells actions in which stage container a component is. A page adds the index of the stage. */
export const stagePlace = (parentUid: string): StagePlace => ({
  belongto: compNames.stage,
  parentUid,
  currentDataPath: ['code', 'item', stageForm],
})
