/*
 * Makes the CSS for a background picture and keeps its address in one ref per setting object. The
 * first call starts the search: an address that needs no request is there at once, otherwise the
 * style has no picture until the response sets the ref, which redraws whoever has read it.
 */
import { shallowRef, type CSSProperties, type ShallowRef } from 'vue'
import { isCloudFileOpen } from '@/commons/addresses/files'
import type { StyleConfig } from '../records/styles'
import { getFilePreview } from '../service/fileApi'
import { normaliseAttachments } from '../service/fileRecords'
import { getFileViewUrl } from '../service/fileUrl'

type Background = NonNullable<StyleConfig['background']>

const sizes = { 'scale-down': 'auto', fill: '100% 100%', contain: 'contain', cover: 'cover' } as const
const addresses = new WeakMap<Background, ShallowRef<string>>()

/** For pictures in cloud storage, the address has to be requested first. */
async function findAddress({ imageDetail = {} }: Background, address: ShallowRef<string>) {
  if (!imageDetail.id || !isCloudFileOpen()) return void (address.value = getFileViewUrl(imageDetail, true))
  const [file] = normaliseAttachments(await getFilePreview(imageDetail.id))
  if (file) address.value = getFileViewUrl(file.source, true)
}

/** The background picture of a component or page. Empty until its address is known. */
export function backgroundPicture(background?: Background): CSSProperties | undefined {
  if (background?.type !== 'image' || !background.imageDetail) return undefined
  let address = addresses.get(background)
  if (!address) {
    // Stored before the search begins, so later calls share the ref and don't repeat the request,
    // even if it failed.
    addresses.set(background, (address = shallowRef('')))
    findAddress(background, address).catch(error => console.log('background:', error))
  }
  // `fill` stretches to 100% 100%, so it needs no position; a missing type gives size `auto`,
  // centred.
  const size = background.backgroundImageType ?? 'scale-down'
  return {
    backgroundImage: address.value && `url(${JSON.stringify(address.value)})`,
    backgroundRepeat: 'no-repeat',
    backgroundSize: sizes[size],
    backgroundPosition: size === 'fill' ? undefined : 'center',
  }
}
