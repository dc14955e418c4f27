import type { ShellPlugins } from '../../src/commons/shell/host'
import { answer } from './demo'
import { files } from './files'
import { networkType } from './phone'

/** The phone's network, files, screen and camera. A scan asks for the text that the code would hold. */
export const hardware: ShellPlugins = {
  networkInformation: {
    get type() {
      return networkType()
    },
  },
  files,
  keepAwake: isAwake => void answer('exec', 'keepAwake', isAwake, undefined),
  barcodeScanner: {
    scan: (success, failure, options) =>
      void answer('exec', 'barcodeScanner.scan', options, () => window.prompt('二维码内容') ?? '').then(
        text => success({ text: String(text) }),
        failure,
      ),
  },
}
