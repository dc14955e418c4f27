/** Actions of the shell's client service, by name. Each gets the argument list; nothing returned means no answer. */
export const clientService: Record<string, (args: any[]) => unknown> = {
  androidJudgeNet: () => String(navigator.onLine),
  isGoHomeDesktop: () => '1',
  visitUrl: ([address]) => void window.open(address, '_blank', 'noopener'),
  // The web storage of a browser persists by itself.
  storageSaveNativeCache: () => '',
  splashHide: () => '',
  // A picture is a text; whoever types the same one shows the same face.
  faceDetectLogin: () => window.prompt('人脸照片') || 'error',
}
