/*
 * Hands out the texts for sharing and records each share with its member and item. Three requests
 * write to the same table: the general one stores the kind as a number from the form, the other
 * two store a fixed word.
 */
import type { Platform } from '../types'
import { askBarAPI } from '../../src/api/askBar'
import { shareAPI, type ShareTemplate } from '../../src/api/share'
import { refuse } from '../core/exchange'

const templates: ShareTemplate[] = [
  { code: 'weibo', content: '我在柏岭网络学院学习，这个内容推荐给你' },
  { code: 'bar', content: '这个内容对我很有帮助，推荐大家看看' },
]

/** The company's texts for shared items, and who shared what. */
export function shares({ get, post, data }: Platform) {
  get(shareAPI.templates, () => templates)

  post(shareAPI.shareCount, ({ member, form }) => {
    const { courseId, businessType, target, clientType } = form
    // The target is compared with undefined, since a target of 0 is a valid answer and must not be
    // refused.
    if (!courseId || target === undefined) refuse(3, 'What was shared, and where to?')
    return data.shares.insert({
      memberId: member.id,
      itemId: courseId,
      businessType: Number(businessType),
      target: Number(target),
      clientType: Number(clientType),
    })
  })
  post(shareAPI.researchShareCount, ({ member, form }) =>
    data.shares.insert({ memberId: member.id, itemId: form.researchId, businessType: 'survey' }),
  )
  post(askBarAPI.shareCount, ({ member, form }) =>
    data.shares.insert({ memberId: member.id, itemId: form.id, businessType: 'post' }),
  )
}
