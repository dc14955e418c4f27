/** The phone's album; `/demo/album` shows it. */
async function keepPicture(picture: HTMLCanvasElement) {
  const body = new FormData()
  body.append(
    'file',
    await new Promise<Blob>(resolve => picture.toBlob(blob => resolve(blob!))),
    'picture.png',
  )
  const { ok } = await fetch('/demo/album', { method: 'POST', body })
  if (!ok) throw new Error('The album is full')
  return ''
}

/** Actions of the shell's client service, by name. Each gets the argument list; nothing returned means no answer. */
export const clientService: Record<string, (args: any[]) => unknown> = {
  androidJudgeNet: () => String(navigator.onLine),
  isGoHomeDesktop: () => '1',
  visitUrl: ([address]) => void window.open(address, '_blank', 'noopener'),
  // The web storage of a browser persists by itself.
  storageSaveNativeCache: () => '',
  splashHide: () => '',
  saveImageDataToLibrary: ([picture]) => keepPicture(picture),
  // A picture is a text; whoever types the same one shows the same face.
  faceDetectLogin: () => window.prompt('人脸照片') || 'error',
}
