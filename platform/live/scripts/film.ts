const film = '/media/video/lesson.mp4'

/** Shows what is on air: the film that runs in every demo live, at the second where all others are. */
export function showLive(place: Element | null | undefined) {
  const video = playerIn(place, film)
  video.loop = true
  const catchUp = () => {
    const now = (Date.now() / 1000) % (video.duration || 1)
    if (Math.abs(video.currentTime - now) > 2) video.currentTime = now
  }
  video.onloadedmetadata = video.onplay = catchUp
  return video
}

export const showReplay = (place: Element | null | undefined, address: string) =>
  playerIn(place, address.replace('/index.m3u8', '.mp4'))

function playerIn(place: Element | null | undefined, address: string) {
  const video = document.createElement('video')
  video.style.cssText = 'width: 100%; height: 100%; background: #0b0f17'
  video.controls = true
  video.playsInline = true
  video.src = address
  place?.replaceChildren(video)
  return video
}
