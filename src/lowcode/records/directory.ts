/** Departments and people, as the directory service sends them and as fields store them. */

export interface OrganizationRecord {
  id: string
  parentId?: string
  name: string
  /** It has children. */
  isParent?: boolean
  /** 2: closed. */
  status?: number
  code?: string
  companyId?: string
  depth?: number
  level?: number
  shortName?: string
  order?: number
  path?: string
}

interface Named {
  id?: string
  name?: string
}

export interface PersonRecord {
  id: string
  /** The account. */
  name?: string
  fullName?: string
  enFullName?: string
  companyId?: string
  email?: string
  organizationId?: string
  phoneNumber?: string
  sex?: number
  status?: number
  job?: Named
  /** The server spells it this way. */
  majoyPosition?: Named
  organization?: Named & { companyName?: string; level?: number; path?: string }
}

export const closedDepartment = 2

const pick = <T extends object, K extends keyof T>(record: T, keys: readonly K[]) =>
  Object.fromEntries(keys.map(key => [key, record[key]])) as Pick<T, K>

/** The part of a person that a field stores. */
export function toPersonnelRecord(person?: PersonRecord): Partial<PersonRecord> {
  if (!person) return {}
  // Stored values may contain `null`.
  const named = (one?: Named | null) => ({ id: one?.id, name: one?.name })
  return {
    ...pick(person, [
      'companyId',
      'email',
      'enFullName',
      'fullName',
      'id',
      'name',
      'organizationId',
      'phoneNumber',
      'sex',
      'status',
    ]),
    job: named(person.job),
    majoyPosition: named(person.majoyPosition),
    organization: pick(person.organization ?? {}, ['companyName', 'id', 'level', 'name', 'path']),
  }
}

const apartmentFields = [
  'code',
  'companyId',
  'depth',
  'id',
  'level',
  'name',
  'shortName',
  'order',
  'path',
  'status',
] as const satisfies readonly (keyof OrganizationRecord)[]

/** The part of a department that a field stores. */
export const toApartmentRecord = (department?: OrganizationRecord): Partial<OrganizationRecord> =>
  department ? pick(department, apartmentFields) : {}

/** Several departments. Each says whether its children are included. */
export const toApartmentRecords = (
  departments: readonly (OrganizationRecord & { nodeChecked?: boolean })[],
) =>
  departments.map(department => ({
    ...toApartmentRecord(department),
    includeNode: department.nodeChecked,
  }))
