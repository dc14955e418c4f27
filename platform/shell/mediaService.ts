import { homeAPI } from '../../src/api/home'
import type { UploadedFile } from '../../src/api/records'
import type { MediaRequestItem } from '../../src/commons/plugin/media'

/** What the demo's phone has in its album and folders. */
const samples = {
  photo: { address: '/media/covers/course-01.webp', name: 'photo.jpg' },
  video: { address: '/media/video/lesson.mp4', name: 'video.mp4' },
  file: { address: 'data:text/plain,Notes', name: 'notes.txt' },
}

/** Uploads the sample of an item as a phone does: to the address that the client gave, else to its own. */
async function upload({ type, url }: MediaRequestItem): Promise<UploadedFile> {
  const { address, name } = samples[type]
  const form = new FormData()
  form.append('file', await (await fetch(address)).blob(), name)
  const reply = await fetch(url || `/${homeAPI.homeImgUpload_URL}`, { method: 'POST', body: form })
  if (!reply.ok) throw new Error(`The upload was answered with ${reply.status}`)
  return (await reply.json())[0]
}

type Say = (answer: unknown) => void

const asAndroid = async (item: MediaRequestItem) => JSON.stringify([[await upload(item)]])

/** The media services of an Android phone: the first kind that is offered is picked. */
export const mediaService = {
  async initUi([item]: MediaRequestItem[], say: Say) {
    say('1')
    return asAndroid(item!)
  },
  /** The video, then its cover picture. */
  async openShortVideo([video, cover]: MediaRequestItem[], say: Say) {
    say('1')
    say(await asAndroid(video!))
    return asAndroid(cover!)
  },
}

/** The camera of an iPhone, which answers with the record itself. */
export async function openCamera([item]: MediaRequestItem[], say: Say) {
  say('0')
  if (!item!.picUrl) return upload(item!)
  say({ ...(await upload(item!)), uploadReource: 'video' })
  return { ...(await upload({ type: 'photo', url: item!.picUrl })), uploadReource: 'videoCover' }
}
