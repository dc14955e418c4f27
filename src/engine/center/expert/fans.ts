/*
 * Provides five sample fans, equal in content but separate objects.
 */
import type { Fan } from '@/api/askBar'

export const sampleFans: Fan[] = Array.from({ length: 5 }, () => ({
  discussNum: 5,
  attentionDays: 8,
  articleCount: 10,
  member: { fullName: '张三' },
}))
