import type { Directive } from 'vue'

/** 125 as 2h5min. */
function hoursAndMinutes(minutes: number) {
  return minutes < 60 ? `0h${minutes}min` : `${Math.floor(minutes / 60)}h${Math.floor(minutes % 60)}min`
}

function writeTime(element: HTMLElement) {
  const minutes = Number(element.textContent)
  if (!Number.isNaN(minutes)) element.textContent = hoursAndMinutes(minutes)
}

/** Writes the minutes that stand in the element as hours and minutes. */
export const hourMin: Directive<HTMLElement> = { mounted: writeTime, updated: writeTime }

function keepText(element: HTMLElement) {
  if (element.childElementCount) element.replaceChildren(element.textContent ?? '')
}

/** Leaves the words of the element alone, without their markup. */
export const simpleText: Directive<HTMLElement> = { mounted: keepText, updated: keepText }
