/*
 * Checks which scanner `qrSign` uses, the host's or the company's, depending on the record in the
 * tab's session storage. Each test writes that record first; the clean-up removes it and the
 * scanner on `window`, which would otherwise carry over.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serveHandlers } from '../bridge'
import { qrSign } from './qrCode'

/** Scripts that were added. Each defines the company's scanner when it loads. */
let scripts: string[]
const scanCode = vi.fn(async () => ({ text: 'by the host' }))

beforeEach(() => {
  scripts = []
  scanCode.mockClear()
  serveHandlers({ scanCode })
  vi.spyOn(document.body, 'append').mockImplementation(element => {
    const script = element as HTMLScriptElement
    // The query contains the current time, so it is cut off to keep the address comparable.
    scripts.push(script.src.split('?')[0]!)
    window.lkhAppScanQRCode = async () => 'by the company'
    script.onload!(new Event('load'))
  })
})
afterEach(() => {
  vi.restoreAllMocks()
  sessionStorage.clear()
  delete window.lkhAppScanQRCode
})

const scan = () => new Promise(resolve => void qrSign(resolve))

test("a messenger's company scans with its own script", async () => {
  sessionStorage.setItem('freeAuthAppScan', JSON.stringify({ qrSwitch: 1, companyId: 'company-7' }))
  // The second scan finds the function on `window`, so no second script is added.
  expect([await scan(), await scan()]).toEqual(['by the company', 'by the company'])
  expect(scripts).toEqual([expect.stringMatching(/\/bridge\/callScanBridge-company-7\.js$/)])
  expect(scanCode).not.toHaveBeenCalled()
})

// A switch of 1 without a company id counts as off.
test.each([{ qrSwitch: 0, companyId: 'company-7' }, { qrSwitch: 1 }])('%j: the host scans', async given => {
  sessionStorage.setItem('freeAuthAppScan', JSON.stringify(given))
  expect(await scan()).toBe('by the host')
  expect(scripts).toEqual([])
})

// The slash and dots fail the id's pattern, so no script is added. The switch still counts as on,
// so the host is not asked either.
test('a company id that would lead elsewhere loads nothing', async () => {
  sessionStorage.setItem('freeAuthAppScan', JSON.stringify({ qrSwitch: 1, companyId: '../evil' }))
  await qrSign(() => undefined)
  expect([scripts, scanCode.mock.calls]).toEqual([[], []])
})
