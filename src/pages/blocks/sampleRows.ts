/** Rows for the lists shown here, answered like a service does, after a moment. */
export interface SampleRow {
  id: string
  name: string
}

const titles = [
  '新员工入职培训',
  'Safety at work',
  '如何做好一次跨部门项目的启动、沟通、排期与复盘，并让每个人都知道下一步该做什么',
  'إدارة الوقت والأولويات',
]

export async function samplePage(page: number, pageSize: number, recordCount: number) {
  await new Promise(done => setTimeout(done, 300))
  const start = (page - 1) * pageSize
  const length = Math.max(0, Math.min(pageSize, recordCount - start))
  const items = Array.from({ length }, (_, place): SampleRow => {
    const number = start + place + 1
    return { id: `row-${number}`, name: `${number}. ${titles[number % titles.length]}` }
  })
  return { items, recordCount }
}
