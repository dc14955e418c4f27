/** The page for a protected document that is shown by its address, with what can be done with the document. */
export const protectedPage = (
  url: string,
  { title, knowledgeId, needWaterMask }: { title?: string; knowledgeId?: string; needWaterMask?: boolean },
) => ({
  name: 'CourseUrl',
  query: { url, name: title, knowledgeId, needWaterMask: String(Boolean(needWaterMask)) },
})
