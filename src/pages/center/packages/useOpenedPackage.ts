import { useRoute } from 'vue-router'
import { packageAPI } from '@/api/learningPackages'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { changeHandedOver, handedOver } from '@/commons/items/handOver'
import { changesOver, type Fields } from '@/commons/keeping/changes'
import { newMark } from '@/commons/keeping/memberRecords'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { useRecord } from '@/components/record/useRecord'
import { learningPackageState, type EditedPackage } from '@/store/study/learningPackage'
import { useStore } from '@/store/useStore'
import { useEditedPackage } from './useEditedPackage'

/** What else a package carries stays with the platform. */
const storedFields = [
  'id',
  'name',
  'coverPath',
  'finishTime',
  'description',
  'status',
  'pushObjects',
  'attachments',
] as const

async function readStored(id: string): Promise<EditedPackage> {
  const [stored, { items: members }] = await Promise.all([
    read(pathWith(packageAPI.detail, { id })),
    read(packageAPI.audience, { pushId: id, page: 1, pageSize: 1000 }),
  ])
  // Over an empty package: a draft may lack anything but its name.
  const { learningPackage: empty } = learningPackageState()
  const known = storedFields.filter(field => field in stored).map(field => [field, stored[field]])
  return { ...empty, ...Object.fromEntries(known), outerStatus: stored.status, members }
}

/** The openings whose package was read since the client has started: it still stands in the store. */
const openHere = new Set<string>()

/**
 * The package that an editor is opened for. The way back from a page below it goes on with what is there; so does a reload,
 * over what the platform has by then.
 */
export function useOpenedPackage() {
  const { query } = useRoute()
  const { study } = useStore().state
  const inStore = useEditedPackage()
  const { edited, audience, change, commit } = inStore
  const { opening = newMark(), isFilled } = handedOver<{ opening: string; isFilled: boolean }>()
  changeHandedOver({ opening })

  const now = (): EditedPackage => ({ ...edited.value, members: [...audience.value] })
  function show({ members, ...fields }: EditedPackage) {
    change(fields)
    commit('SET_LEARNING_PACKAGE_PUSH_OBJECTS', fields.pushObjects)
    commit('SET_LEARNING_PACKAGE_MEMBERS', members)
  }
  const noteOrigins = (...madeFrom: EditedPackage[]) =>
    commit('SET_LEARNING_PACKAGE_ORIGIN', { opening, madeFrom })

  /** From the share sheet the package starts with what was open there. */
  function startWithOpenItem() {
    const isCourse = query.sourceType === 'courseInfo'
    const { id: businessId, name: businessName } = isCourse ? study.courseInfo : study.subjectInfo
    // In a new tab nothing is open.
    if (!businessId) return
    const businessType = isCourse ? 1 : 2
    change({ pushObjects: [{ businessId, businessName, businessType, isRequired: 1, sequence: 1 }] })
  }

  /** What was changed before a reload, over what the platform has. */
  async function goOn(id: string) {
    const newest = await readStored(id).catch(failure => {
      // Without a network the package goes on as it is.
      if (isRefusal(failure)) throw failure
    })
    if (!newest) return
    const { madeFrom } = study.learningPackageOrigin
    const mine: Fields = { ...now() }
    // Earlier clients kept it without what it was made from: then every difference is asked about.
    const { changes, overtaken } = madeFrom.length
      ? changesOver({ ...newest }, mine, madeFrom as (EditedPackage & Fields)[])
      : { changes: {}, overtaken: changesOver({ ...newest }, mine).changes }
    const isWanted = Object.keys(overtaken).length > 0 && (await wantsToGoOn())
    show({ ...newest, ...changes, ...(isWanted && overtaken) })
    noteOrigins(newest)
    openHere.add(opening)
  }

  const isKept =
    isFilled && !study.learningPackageOrigin.opening && (edited.value.id ?? '') === (query.id ?? '')
  if (isKept) noteOrigins()

  const opened = useRecord(async () => {
    const id = query.id && String(query.id)
    if (study.learningPackageOrigin.opening === opening) {
      if (id && !openHere.has(opening)) await goOn(id)
      return true
    }
    const stored = id ? await readStored(id) : undefined
    commit('RESET_LEARNING_PACKAGE')
    if (stored) show(stored)
    else if (Number(query.isRecommendCourse) === 1) startWithOpenItem()
    noteOrigins(now())
    openHere.add(opening)
    return true
  })
  return {
    ...inStore,
    opened,
    /** It may arrive without an answer. */
    isSent: () => noteOrigins(...study.learningPackageOrigin.madeFrom.slice(0, 1), now()),
  }
}
