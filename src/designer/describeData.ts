import { watchEffect } from 'vue'
import { definitionFor } from '@/lowcode/panel/definitions'
import { guarded } from '@/lowcode/page/guarded'
import { copyOf, isSame } from '@/commons/utils/copyOf'
import { stagePlace } from '@/lowcode/components/layout/stage-container/stagePlace'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import type { ParamRow } from '@/lowcode/records/params'
import { collectComponents, collectContainers, findCompPath } from '@/lowcode/values/nodes'

/**
 * Keeps the descriptions of the components' data up to date, such as the fields of a list's records. They are stored
 * with the page, and references are selected from them.
 */
export function keepDataDescribed(page: PageConfig, quietly: (run: () => void) => void) {
  watchEffect(() => quietly(() => describeData(page.pageInfor)))
}

function describeData(roots: readonly ComponentNode[]) {
  const containers = collectContainers(roots)
  const components = collectComponents(roots)
  const inStages = new Map(
    containers
      .filter(({ compName }) => compName === compNames.stage)
      .flatMap(stage => collectComponents([stage]).map(({ compAttr }) => [compAttr.uid, stage.compAttr.uid])),
  )
  for (const node of components) {
    const parentUid = inStages.get(node.compAttr.uid)
    const place = parentUid && stagePlace(parentUid)
    if (isSame(place, node.layoutInfo)) continue
    if (place) node.layoutInfo = place
    else delete node.layoutInfo
  }
  // Inner containers first, because their descriptions are part of the outer ones.
  for (const node of [...components, ...containers.reverse()]) {
    const { compAttr } = node
    const definition = definitionFor(node)
    const data = guarded(node, () => definition?.data?.(node)) as ParamRow[] | undefined
    if (data && !isSame(data, compAttr.definedSaaSData)) compAttr.definedSaaSData = data
    const attributes = definition?.attributes
    if (attributes && !isSame(attributes, compAttr.definedDynamicCompAttr))
      compAttr.definedDynamicCompAttr = copyOf(attributes)
  }
}

const repeats: readonly string[] = [compNames.cardList, compNames.carousel, compNames.calendar]

/** A list inside another list's cards has no interface by default. It shows data of its card. */
export function unbindInnerList({ compName, compAttr }: ComponentNode, roots: readonly ComponentNode[]) {
  if (compName !== compNames.cardList) return
  const around = findCompPath(roots, compAttr.uid).slice(0, -1)
  if (around.some(({ comp }) => repeats.includes(comp.compName))) compAttr.openInterfaceBind = false
}
