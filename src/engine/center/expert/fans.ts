interface Person {
  fullName?: string
  headPortraitPath?: string
}

/** Somebody who follows an expert or subscribed to one. */
export interface Fan extends Person {
  id?: string
  member?: Person
  discussNum?: number
  articleCount?: number
  attentionDays?: number
  subscriptionDays?: number
}

export const sampleFans: Fan[] = Array.from({ length: 5 }, () => ({
  discussNum: 5,
  attentionDays: 8,
  articleCount: 10,
  member: { fullName: '张三' },
}))
