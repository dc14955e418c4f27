/*
 * Reuses the tabs definition and replaces only its title.
 */
import type { ComponentDefinition } from '../../definition'
import tabs from '../tabs/definition'

export default { ...tabs, title: '多卡片容器' } satisfies ComponentDefinition
