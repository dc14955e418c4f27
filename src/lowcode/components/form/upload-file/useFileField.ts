/*
 * Connects the value of a file field with its running uploads. Chosen files are checked, and each
 * accepted one gets its own uploader in `uploaders`. When its file data has arrived, the uploader
 * leaves that list and a row enters the field's value. Rows that hold only an id are completed by
 * a lookup on the server.
 */
import { computed, onUnmounted, reactive, ref, shallowReactive, watch } from 'vue'
import { usePage } from '../../../page/pageInterface'
import { FilePreviewService } from '../../../preview/FilePreviewService'
import { extensionOf, fileSizeUnits } from '../../../records/fileTypes'
import { findFilesByIds } from '../../../service/fileApi'
import type { FileRecord } from '../../../service/fileUrl'
import { isPreview } from '../../../service/statusHandlers'
import { say } from '../../../service/words'
import { getCompAttrI18n } from '../../../texts'
import { CloudUploader } from '../../../uploads/CloudUploader'
import {
  notAmong,
  notEmpty,
  ofFormat,
  plainName,
  shortName,
  takeFiles,
  upTo,
} from '../../../uploads/fileChecks'
import { uploadText } from '../../../uploads/texts'
import { uploadPlace } from '../../../uploads/uploadPlace'
import type { NodeProps } from '../../nodeProps'
import { choiceOf, chosenValue, idsOf, recordsOf } from '../chosenValue'
import { useField } from '../useField'
import { extensionsOf, sizeLimitOf, toFileRow, type FileRow } from './fileRow'

const isWhole = ({ filename }: Partial<FileRow>) => Boolean(filename)

/** File uploads. Each file is uploaded separately and added to the value when it has finished. */
export function useFileField(props: Readonly<NodeProps>) {
  const page = usePage()
  const uploaders = shallowReactive<CloudUploader[]>([])
  // A failed upload does not count as busy, but it stays listed, so `faultOf` still reports it
  // until it is removed.
  const isBusy = computed(() => uploaders.some(({ state }) => state !== 'failed'))
  const kind = chosenValue()
  const field = useField(props, {
    ...kind,
    // Compares ids only, so that filling in names and sizes after a lookup does not count as a
    // change.
    comparable: value => idsOf(recordsOf(value)),
    // Walks over a copy, because `remove` takes entries out of `uploaders` during the loop.
    replaced: () => [...uploaders].forEach(remove),
    faultOf(value, compAttr, isRequired) {
      if (isBusy.value) return uploadText('stillUploading')
      if (uploaders.length) return uploadText('notUploaded')
      return kind.faultOf(value, compAttr, isRequired)
    },
  })
  // Refreshes a fault that is already present when uploads start, fail or finish. Without one,
  // nothing is checked here.
  watch([isBusy, () => uploaders.length], () => field.fault() !== undefined && field.check())

  const attributes = () => field.attributes()
  const held = () => recordsOf<FileRow>(field.value())
  const write = (rows: readonly Partial<FileRow>[]) => field.write(choiceOf(rows, true))
  // A missing, zero or non-numeric `fileNum` means no limit.
  const most = () => Number(attributes().fileNum) || Infinity

  /** Actions may write only ids. Files that cannot be found stay in the value. */
  const bareIds = () => idsOf(held().filter(row => !isWhole(row)))
  const isLooking = ref(false)
  async function complete() {
    if (!bareIds()) return
    isLooking.value = true
    try {
      const body = new FormData()
      body.append('ids', bareIds())
      const found = await findFilesByIds(body, page.pageId)
      const known = new Map(
        (Array.isArray(found) ? found : []).map(file => [String(file.id), toFileRow(file)]),
      )
      if (!known.size) return
      // Reads the value again after the request, so rows deleted in the meantime stay deleted.
      // Rows without a match are kept as they are.
      const whole = held().map(row => (isWhole(row) ? row : (known.get(row.id!) ?? row)))
      field.complete(choiceOf(whole, true))
    } finally {
      isLooking.value = false
    }
  }
  // Watches the ids of incomplete rows rather than the value, so writing complete rows triggers no
  // further lookup.
  if (!field.isDesigned) watch(bareIds, () => void field.lookUp(complete), { immediate: true })

  function drop(uploader: CloudUploader) {
    const at = uploaders.indexOf(uploader)
    if (at >= 0) uploaders.splice(at, 1)
  }
  /** The order in which files were chosen. Small files finish first, but the list keeps this order. */
  const turnOf = new Map<string | undefined, number>()
  let turns = 0
  // Moves a finished upload into the value at the place given by its turn. If turn 2 finishes
  // before turn 0, the later row is inserted in front of it. Rows that were not uploaded here
  // count as -1 and are never a reason to insert earlier.
  function settle(uploader: CloudUploader, turn: number) {
    if (!uploader.fileData) return
    drop(uploader)
    const row = toFileRow(uploader.fileData as unknown as FileRecord)
    turnOf.set(row.id, turn)
    // A row with the same id is replaced, not listed twice.
    const others = held().filter(({ id }) => id !== row.id)
    const next = others.findIndex(({ id }) => (turnOf.get(id) ?? -1) > turn)
    const place = next < 0 ? others.length : next
    write([...others.slice(0, place), row, ...others.slice(place)])
  }
  function remove(uploader: CloudUploader) {
    uploader.cancel()
    drop(uploader)
  }
  onUnmounted(() => [...uploaders].forEach(remove))

  /** All files, including running uploads, for the check for duplicates. */
  const listed = () => [
    ...held().map(({ filename, size }) => ({ name: filename, size })),
    ...uploaders.map(({ file }) => file),
  ]
  const checks = () => {
    const { fileFormat } = attributes()
    const message = (name: string) => getCompAttrI18n(attributes(), name)
    // An extension without a configured size gives 0 and then undefined, not a limit of 0 bytes.
    const limitOf = ({ name }: File) =>
      (sizeLimitOf(fileFormat, extensionOf(name)) ?? 0) * fileSizeUnits.MB || undefined
    return [
      notAmong(listed),
      ofFormat(extensionsOf(fileFormat), message('FILE_TYPE_ERROR')),
      notEmpty,
      upTo(limitOf, message('MAX_FILE_SIZE_LIMIT')),
      plainName,
      shortName,
    ]
  }

  function add(file: File) {
    // The turn is taken when the file is chosen, since the order of completion can differ.
    const turn = turns++
    // The uploader must be reactive for `isBusy` to notice its state. The callback uses the same
    // wrapped object that is put into the list, so `drop` can find it.
    const uploader: CloudUploader = reactive(
      new CloudUploader(file, { ...uploadPlace(page), onUploaded: () => settle(uploader, turn) }),
    ) as CloudUploader
    uploaders.push(uploader)
    void uploader.upload()
  }

  const previews = new FilePreviewService(page.pageId)

  return {
    ...field,
    /** Files whose names are still loading are left out. */
    rows: () => held().filter(row => isWhole(row) || !isLooking.value),
    uploaders: uploaders as readonly CloudUploader[],
    extensions: () => extensionsOf(attributes().fileFormat),
    /** Whether the file dialog may open. If not, a message tells why. */
    mayChoose() {
      if (isPreview()) say(uploadText('previewIsForbidUpload'))
      else if (listed().length >= most()) say(uploadText('countLimit', most()), { type: 'warning' })
      else return true
      return false
    },
    choose: (files: readonly File[]) =>
      takeFiles(files, {
        // Counts anew on each call. As `add` lists the uploader at once, a limit of 3 with 2 files
        // listed leaves room for exactly one.
        hasRoom: () => listed().length < most(),
        full: getCompAttrI18n(attributes(), 'MAX_FILE_NUM_LIMIT') || uploadText('countLimit', most()),
        checks: checks(),
        take: add,
      }),
    remove,
    removeRow(row: Partial<FileRow>) {
      write(held().filter(({ id }) => id !== row.id))
      if (field.fault() !== undefined) field.check()
    },
    open: ({ id, filename, extention }: Partial<FileRow>) => previews.show({ id, filename, extention }),
  }
}
export type FileField = ReturnType<typeof useFileField>
