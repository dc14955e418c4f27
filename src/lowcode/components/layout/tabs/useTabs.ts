import { computed, nextTick, ref, watch } from 'vue'
import { claimNow } from '../../../page/claims'
import { useDesign } from '../../../page/design'
import { pageData, usePage } from '../../../page/pageInterface'
import { valuePlace } from '../../../page/places'
import type { ConditionRules } from '../../../records/conditions'
import type { I18nText } from '../../../records/i18nText'
import type { ComponentNode } from '../../../records/nodes'
import { evaluateConditionRules } from '../../../values/conditions'
import type { NodeProps } from '../../nodeProps'
import { useStoredValue } from '../../useStoredValue'

export interface Tab {
  key: string
  label?: string
  labelI18n?: I18nText
  isHideByRule?: boolean
  rules?: ConditionRules | null
  /** The content is loaded with the page and kept. */
  isInitTab?: boolean
  /** The content is created again each time the tab opens. */
  isRefresh?: boolean
}

/** An older format of tabs, each with a single layout. */
interface Pane {
  title: string
  content?: ComponentNode
}

/** Stored indexes start at 1, because 0 means that nothing is stored. */
const tolerance = 1

/** The state of tabs: which are visible, which is current and which have their content loaded. */
export function useTabs(props: Readonly<NodeProps>) {
  const page = usePage()
  const design = useDesign()
  const { stored, write, isDesigned } = useStoredValue(props)
  const attributes = () => props.compData.compAttr
  const panes = (): Pane[] | undefined => attributes().tabs as Pane[] | undefined

  const tabs = computed(
    (): Tab[] =>
      panes()?.map(({ title }, index) => ({ key: `tab${index}`, label: title })) ??
      attributes().tabOptions ?? [{ key: '1', label: '标签1' }],
  )
  const isHidden = ({ isHideByRule, rules }: Tab) =>
    Boolean(isHideByRule) && evaluateConditionRules({ ...pageData(page, props.value), rules })
  const visible = computed(() => (design ? tabs.value : tabs.value.filter(tab => !isHidden(tab))))

  const first = () => (panes() ? `tab${attributes().activeKey || 0}` : (attributes().defaultTabKey ?? '1'))
  const kept = Number(stored()?.['current-tab-index'])
  if (!design) attributes().currentTabKey = tabs.value[kept - tolerance]?.key ?? first()
  const current = computed(() => String(attributes().currentTabKey ?? first()))
  const positionOf = (key: string) => tabs.value.findIndex(tab => String(tab.key) === key)

  const hasLasting = computed(() => tabs.value.some(({ isInitTab }) => isInitTab))
  const renderTabs = ref<string[]>(
    tabs.value.filter(({ isInitTab }) => isInitTab).map(({ key }) => String(key)),
  )

  async function showContent(key: string) {
    const known = renderTabs.value.filter(one => positionOf(one) >= 0)
    if (!hasLasting.value) renderTabs.value = [key]
    else if (!known.includes(key)) renderTabs.value = [...known, key]
    else if (tabs.value[positionOf(key)]?.isRefresh) {
      renderTabs.value = known.filter(one => one !== key)
      await nextTick()
      if (current.value === key) renderTabs.value = [...renderTabs.value, key]
    }
  }
  // Content that is loaded with the page needs no refresh.
  if (!renderTabs.value.includes(current.value)) void showContent(current.value)
  watch(current, key => void showContent(key))

  watch(
    [current, () => visible.value.length],
    ([key, count]) => {
      if (isDesigned) return
      write({ ...stored(), 'current-tab-index': positionOf(key) + tolerance, 'tab-count': count })
    },
    { immediate: true },
  )

  const show = (key: string) => void (attributes().currentTabKey = key)
  function choose(key: string) {
    claimNow(page, valuePlace(props.compData.compAttr.uid, 'current-tab-index'))
    show(key)
  }
  /** Actions can switch tabs by writing the index. */
  watch(
    () => tabs.value[Number(stored()?.['current-tab-index']) - tolerance]?.key,
    key => key !== undefined && show(String(key)),
  )
  watch(
    () => visible.value.some(({ key }) => String(key) === current.value),
    isThere => {
      if (isThere || !visible.value.length || positionOf(current.value) < 0) return
      const before = visible.value.filter(({ key }) => positionOf(String(key)) < positionOf(current.value))
      show(String((before.at(-1) ?? visible.value[0])!.key))
    },
    { immediate: true },
  )

  return {
    visible,
    current,
    renderTabs,
    choose,
    /** Goes to the next or previous visible tab. After the last one it continues with the first. */
    turn(direction: 1 | -1) {
      const { length } = visible.value
      const place = visible.value.findIndex(({ key }) => String(key) === current.value)
      const next = visible.value[(place + direction + length) % length]
      if (next) choose(String(next.key))
    },
    /** The number in a tab's badge, which actions can set. */
    countOf: ({ key }: Tab): number => Number(stored()?.[key]) || 0,
    /** The key of the tab that contains a child. */
    tabOf(node: ComponentNode): string | undefined {
      const pane = panes()?.findIndex(({ content }) => content === node) ?? -1
      if (pane >= 0) return `tab${pane}`
      const { tabKey } = node.compAttr
      return tabKey === undefined ? undefined : String(tabKey)
    },
    contents: (): ComponentNode[] =>
      panes()?.flatMap(({ content }) => content ?? []) ?? (attributes().childList ?? []).flat(),
  }
}
