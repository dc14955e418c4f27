/** What a learning package may hold, by `businessType`. */
export const packageKinds: Readonly<Record<number, string>> = {
  1: 'lkh.common.property.resourcetype.01',
  2: 'lkh.common.property.resourcetype.02',
  3: 'lkh.common.property.resourcetype.04',
  4: 'lkh.subject.110619',
}
