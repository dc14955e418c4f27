import { watchEffect } from 'vue'
import { definitionFor } from '@/lowcode/panel/definitions'
import { guarded } from '@/lowcode/page/guarded'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import type { ParamRow } from '@/lowcode/records/params'
import { collectComponents, collectContainers, findCompPath } from '@/lowcode/values/nodes'

/**
 * Notes what components hold, as references see it: records of lists, chosen people, files. It is noted anew with each
 * change of what it follows from, so that pickers and saved pages are never behind.
 */
export function keepDataDescribed(page: PageConfig, quietly: (run: () => void) => void) {
  watchEffect(() => quietly(() => describeData(page.pageInfor)))
}

function describeData(roots: readonly ComponentNode[]) {
  // What lies inside is part of what is around it.
  for (const node of [...collectComponents(roots), ...collectContainers(roots).reverse()]) {
    const data = guarded(node, () => definitionFor(node)?.data?.(node)) as ParamRow[] | undefined
    if (data && JSON.stringify(data) !== JSON.stringify(node.compAttr.definedSaaSData))
      node.compAttr.definedSaaSData = data
  }
}

const repeats: readonly string[] = [compNames.cardList, compNames.carousel, compNames.calendar]

/** A list inside the cards of another one shows what its card holds. */
export function unbindInnerList({ compName, compAttr }: ComponentNode, roots: readonly ComponentNode[]) {
  if (compName !== compNames.cardList) return
  const around = findCompPath(roots, compAttr.uid).slice(0, -1)
  if (around.some(({ comp }) => repeats.includes(comp.compName))) compAttr.openInterfaceBind = false
}
