import { canScan, offerScan } from '@/commons/scan/offerScan'
import { scanParams, scanUrl } from '@/commons/scan/dispatch'
import { qrSign as scan, type BusinessCode } from '@/commons/scan/qrCode'
import { useStore } from '@/store/useStore'
import { is_lecturer } from '../tasks/dispatcher'

/** Scanners hand some codes over as the text of a record. */
function recordOf(scanned: string | BusinessCode): BusinessCode | undefined {
  if (typeof scanned === 'object') return scanned
  try {
    return JSON.parse(scanned) as BusinessCode
  } catch {
    return undefined
  }
}

/** Signs a trainee in by the code that the class teacher shows; `done` follows, whatever became of it. */
export function useClassScan(done: () => unknown) {
  const { state } = useStore()
  void offerScan()

  async function taken(scanned: string | BusinessCode) {
    if (typeof scanned === 'string' && scanned.includes('qrScan')) await scanUrl(scanned)
    else {
      const code = recordOf(scanned)
      if (!code?.businessType) return
      await scanParams(code)
    }
    done()
  }

  return {
    /** Elsewhere the phone's own camera reads the code. */
    canScan,
    qrSign: () => (is_lecturer(state.class_store) ? undefined : scan(taken)),
  }
}
