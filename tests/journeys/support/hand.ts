import type { Locator, Page } from '@playwright/test'
import { expect } from '../fixture'

interface Point {
  x: number
  y: number
  /** Where the wheel has to turn, and how far, before the point can be reached. */
  wheel?: { x: number; y: number; by: number }
}

/** The middle of an element as a hand finds it: in the window, and covered by nothing. */
const pointOn = (target: Locator) =>
  target.evaluate((element): Point | undefined => {
    const box = element.getBoundingClientRect()
    const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
    const above = document.elementFromPoint(x, y)
    if (above && (element.contains(above) || above.contains(element))) return { x, y }
    for (let around = element.parentElement; around; around = around.parentElement) {
      const view = around.getBoundingClientRect()
      const scrolls =
        around.scrollHeight > around.clientHeight && /auto|scroll/.test(getComputedStyle(around).overflowY)
      const distance = y - (view.y + view.height / 2)
      if (!scrolls || (y > view.top && y < view.bottom)) continue
      const middle = { x: view.x + view.width / 2, y: view.y + view.height / 2 }
      return { x, y, wheel: { ...middle, by: Math.sign(distance) * Math.min(Math.abs(distance), 300) } }
    }
    return undefined
  })

/**
 * A hand with a mouse: it moves in small steps over whatever lies on its way, and turns the wheel where something is out
 * of sight. What it cannot reach like that, nobody can.
 */
export function handOf(page: Page) {
  async function reach(target: Locator): Promise<Point> {
    await expect(async () => {
      const before = await pointOn(target)
      if (before?.wheel) {
        await page.mouse.move(before.wheel.x, before.wheel.y)
        await page.mouse.wheel(0, before.wheel.by)
      }
      const found = await pointOn(target)
      expect(found && !found.wheel && found.x === before?.x && found.y === before.y).toBe(true)
    }).toPass({ intervals: [50, 100], timeout: 60_000 })
    return (await pointOn(target))!
  }
  /** Something may arrive while the hand is on its way, and push the target away: it then follows. */
  async function moveTo(target: Locator) {
    let at: Point | undefined
    for (
      let found = await reach(target);
      found.x !== at?.x || found.y !== at.y;
      found = await reach(target)
    ) {
      at = found
      await page.mouse.move(at.x, at.y, { steps: 12 })
    }
  }
  async function press(target: Locator) {
    await moveTo(target)
    await page.mouse.down()
    await page.mouse.up()
  }
  return {
    moveTo,
    press,
    /** Writes in place of what stands there. */
    async write(target: Locator, words: string) {
      await press(target)
      await page.keyboard.press('ControlOrMeta+A')
      await page.keyboard.insertText(words)
    },
    async drag(from: Locator, to: Locator) {
      const end = await reach(to)
      await moveTo(from)
      await page.mouse.down()
      await page.mouse.move(end.x, end.y, { steps: 20 })
      await page.mouse.up()
    },
    /** Opens a list, and goes from column to column the straight way. */
    async pick(trigger: Locator, ...path: string[]) {
      const entry = (name: string) =>
        page.locator('.columns li:not(.search)').filter({ hasText: name }).last()
      // The list before may still be closing.
      await expect(page.locator('.columns:visible')).toHaveCount(0)
      // Held up on an entry that it only crosses, the hand has opened another column: it begins anew.
      await expect(async () => {
        if (!(await page.locator('.columns:visible').count())) await press(trigger)
        for (const name of path) {
          await expect(entry(name)).toBeVisible({ timeout: 3000 })
          await moveTo(entry(name))
          expect(await entry(name).evaluate(item => item.matches(':hover'))).toBe(true)
        }
      }).toPass({ timeout: 60_000 })
      await page.mouse.down()
      await page.mouse.up()
    },
  }
}
