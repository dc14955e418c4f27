/*
 * Connects the value of a picture field with uploads, cropping and lookups. Chosen files are
 * checked and go to `uploads`, either directly or after passing through the cropping queue. When a
 * batch has ended, `take` merges its pictures into the value, looks up missing data and tells the
 * event. Data from the server is cached in `known` and laid over the value for display; after a
 * lookup it is written back only to pictures without a path.
 */
import { computed, ref, shallowReactive, shallowRef, watch } from 'vue'
import { isCloudFileOpen } from '@/commons/addresses/files'
import type { UploadedFile } from '@/api/records'
import { usePage } from '../../../page/pageInterface'
import { fileSizeUnits } from '../../../records/fileTypes'
import { findFilesByIds, getFilePreview } from '../../../service/fileApi'
import { normaliseAttachments } from '../../../service/fileRecords'
import type { FileRecord } from '../../../service/fileUrl'
import { isPreview } from '../../../service/statusHandlers'
import { say } from '../../../service/words'
import { getCompAttrI18n } from '../../../texts'
import { isEmpty } from '../../../values/paths'
import { fixedRatioOf } from '../../../uploads/cropRatio'
import { notAmong, ofFormat, plainName, shortName, takeFiles, upTo } from '../../../uploads/fileChecks'
import {
  fileIdOf,
  isPathId,
  pictureAddress,
  toPictureRecord,
  type PictureRecord,
} from '../../../uploads/pictureRecord'
import { uploadText } from '../../../uploads/texts'
import type { NodeProps } from '../../nodeProps'
import { choiceOf, chosenValue, idsOf, recordsOf, type Choice } from '../chosenValue'
import { useField } from '../useField'
import { startPictures } from './startPictures'
import { takesSeveral } from './takesSeveral'
import { usePictureUploads } from './usePictureUploads'

const picturesOf = (value: Choice | undefined) => recordsOf<PictureRecord>(value)

/** Picture uploads, one or several, with preview and cropping. */
export function usePictureField(props: Readonly<NodeProps>) {
  const page = usePage()
  const isSeveral = () => takesSeveral(props.compData.compAttr)
  // A single picture field has a limit of 1 whatever `fileNum` says. For several, a missing or
  // zero `fileNum` means no limit.
  const most = () => (isSeveral() ? Number(props.compData.compAttr.fileNum) || Infinity : 1)
  const valueFrom = (pictures: readonly Partial<PictureRecord>[]) =>
    choiceOf(pictures, isSeveral(), { path: '' })

  const uploads = usePictureUploads(take)
  const kind = chosenValue(undefined, compAttr => {
    const pictures = startPictures(compAttr)
    // If older settings hold several pictures but the field takes one, only the first is used.
    return pictures.length ? valueFrom(isSeveral() ? pictures : pictures.slice(0, 1)) : undefined
  })
  const field = useField(props, {
    ...kind,
    // Compares only ids or paths, so that loading the other data of a picture does not count as a change.
    comparable: value =>
      picturesOf(value)
        .map(({ id, path }) => id || path)
        .join(),
    // Walks over a copy, because removing shortens `pending` during the loop.
    replaced: () => [...uploads.pending].forEach(uploads.remove),
    faultOf(value, compAttr, isRequired) {
      if (uploads.isBusy.value) return uploadText('stillUploading')
      if (uploads.pending.length) return uploadText('notUploaded')
      return kind.faultOf(value, compAttr, isRequired)
    },
  })
  watch([uploads.isBusy, () => uploads.pending.length], () => field.fault() !== undefined && field.check())

  /** Cache of file data from lookups and uploads. The field's value is not changed by it. */
  const known = shallowReactive(new Map<string, PictureRecord>())
  // Cached data wins over what the value holds. As the cache is reactive, the display follows when
  // a lookup ends.
  const pictures = computed(() =>
    picturesOf(field.value()).map(picture => ({ ...picture, ...known.get(fileIdOf(picture.id)) })),
  )

  const lookUp = async (ids: string): Promise<FileRecord[]> => {
    if (isCloudFileOpen())
      return normaliseAttachments(await getFilePreview(ids, page.pageId)).map(({ source }) => source)
    const body = new FormData()
    body.append('ids', ids)
    const found = await findFilesByIds(body, page.pageId)
    return Array.isArray(found) ? found : []
  }
  const isLooking = ref(false)
  // The ids of the request under way, or empty text if there is none.
  let asked = ''
  async function complete() {
    // Path ids and files already in the cache need no request.
    const unknown = picturesOf(field.value()).filter(
      ({ id }) => id && !isPathId(id) && !known.has(fileIdOf(id)),
    )
    const ids = idsOf(unknown)
    // A second call for the same ids returns at once while the first request is still running.
    if (!ids || ids === asked) return
    asked = ids
    isLooking.value = true
    try {
      for (const file of await lookUp(ids)) {
        const record = toPictureRecord(file)
        known.set(fileIdOf(record.id), record)
      }
      // Must follow the loop above, because `fillValue` completes only pictures that are already
      // in the cache.
      fillValue()
    } catch (error) {
      console.log('pictures:', error)
      // Without a path the picture cannot be sent. Otherwise the error can be ignored.
      if (unknown.some(({ path }) => !path)) throw error
    } finally {
      // If a request for other ids has started since, that one owns the loading state and this one
      // must not end it.
      if (asked === ids) {
        asked = ''
        isLooking.value = false
      }
    }
  }
  /**
   * Completes pictures that have only an id, because actions need the path. Reads the current value, as pictures may
   * have been deleted during the request.
   */
  function fillValue() {
    const held = picturesOf(field.value())
    const isBare = ({ id, path }: Partial<PictureRecord>) => !path && known.has(fileIdOf(id))
    // Without this exit, each lookup would rewrite the value even if nothing had been missing.
    if (!held.some(isBare)) return
    // Keeps the id as the value holds it, so that `comparable` gives the same result before and
    // after.
    const whole = held.map(picture =>
      isBare(picture) ? { ...known.get(fileIdOf(picture.id)), id: picture.id } : picture,
    )
    field.complete(valueFrom(whole))
  }
  if (!field.isDesigned)
    watch(
      () => field.value(),
      () => void field.lookUp(complete),
      { immediate: true },
    )

  function write(next: readonly Partial<PictureRecord>[]) {
    field.write(valueFrom(next))
  }

  /** Cloud files have no address until their storage is known. Such a file is looked up by its id. */
  const isWhole = ({ configId }: FileRecord) => !isCloudFileOpen() || !isEmpty(configId)

  /** Adds uploaded pictures, without duplicates. */
  async function take(files: readonly UploadedFile[]) {
    // A single picture field starts from an empty list, so the new picture replaces the old one.
    const held = isSeveral() ? picturesOf(field.value()) : []
    const ids = new Set(held.map(({ id }) => fileIdOf(id)))
    const added = (files as unknown as FileRecord[]).flatMap((file): Partial<PictureRecord>[] => {
      const record = toPictureRecord(file)
      if (ids.has(fileIdOf(record.id))) return []
      // Only the id is kept and nothing is cached, so the `complete` call below finds the picture
      // unknown and looks it up.
      if (!isWhole(file)) return [{ id: fileIdOf(record.id) }]
      known.set(fileIdOf(record.id), record)
      return [record]
    })
    const all = [...held, ...added]
    if (all.length > most())
      say(getCompAttrI18n(field.attributes(), 'MAX_FILE_NUM_LIMIT') || uploadText('countLimit', most()), {
        type: 'warning',
      })
    // Earlier pictures take precedence: with 2 held, 3 added and a limit of 4, the last of the
    // added ones is cut off.
    write(all.slice(0, most()))
    // Awaited so that the event below can carry the paths the lookup has brought.
    await field.lookUp(complete)
    const uploaded = added.map(picture => ({ ...known.get(fileIdOf(picture.id)), ...picture }))
    void field.tell('afterUploadImg', { uploadData: valueFrom(uploaded) }, field.doer())
  }

  const formats = (): string[] => field.attributes().ext ?? []
  const checks = (taken: readonly File[]) => {
    const attributes = field.attributes()
    const limit = Number(attributes.fileSize) * fileSizeUnits.MB
    // Duplicates are sought only among the files taken in this choice. Pictures already in the
    // field are recognised by id in `take`, after the upload.
    return [
      notAmong(() => taken),
      ofFormat(formats(), getCompAttrI18n(attributes, 'FILE_TYPE_ERROR')),
      upTo(() => limit, getCompAttrI18n(attributes, 'MAX_FILE_SIZE_LIMIT')),
      plainName,
      shortName,
    ]
  }

  /** Queue of pictures to crop, one at a time. */
  const toCut = shallowRef<readonly File[]>([])
  const cut: File[] = []
  // Called without a file, it skips the current picture. If the second of three is skipped, the
  // other two are uploaded together once the queue is empty.
  function cutNext(done?: File) {
    if (done) cut.push(done)
    toCut.value = toCut.value.slice(1)
    // `splice(0)` hands over the results and empties the list for the next choice. If every
    // picture was skipped, `add` gets an empty list and does nothing.
    if (!toCut.value.length) uploads.add(cut.splice(0))
  }

  function choose(files: readonly File[]) {
    const taken: File[] = []
    // For a single picture the present one does not count, as it will be replaced.
    const present = isSeveral() ? pictures.value.length + uploads.pending.length : 0
    takeFiles(files, {
      hasRoom: () => present + taken.length < most(),
      full: uploadText('countLimit', most()),
      checks: checks(taken),
      // Adding to `taken` at once lets `hasRoom` and the duplicate check see the files accepted
      // before.
      take: file => taken.push(file),
    })
    // A running upload is dropped only when a new file has been accepted, so a rejected choice
    // leaves it alone.
    if (!isSeveral() && taken.length) [...uploads.pending].forEach(uploads.remove)
    if (field.attributes().openCropper) toCut.value = taken
    else uploads.add(taken)
  }

  return {
    ...field,
    isSeveral,
    pictures,
    uploads,
    isLooking,
    formats,
    toCut,
    cutNext,
    fixedRatio: () => fixedRatioOf(field.attributes()),
    addressOf: pictureAddress,
    /** Whether another picture can be added. A single picture can always be replaced. */
    hasRoom: () => !isSeveral() || pictures.value.length + uploads.pending.length < most(),
    /** Whether the file dialog may open. Previews upload nothing. */
    mayChoose() {
      if (isPreview()) say(uploadText('previewIsForbidUpload'))
      return !isPreview()
    },
    choose,
    remove(index: number) {
      if (field.editType() !== 'edit') return
      const held = picturesOf(field.value())
      const gone = held[index]
      if (!gone) return
      // Compares objects from the same `held` list, not ids, so exactly the entry at this index
      // goes.
      write(held.filter(picture => picture !== gone))
      if (field.fault() !== undefined) field.check()
      void field.tell('afterDeleteImg', { deleteData: valueFrom([gone]) }, field.doer())
    },
  }
}
export type PictureField = ReturnType<typeof usePictureField>
