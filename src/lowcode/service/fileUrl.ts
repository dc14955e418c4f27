import { fileAddress, isCloudFileOpen } from '@/commons/addresses/files'
import { isFullAddress } from '@/commons/addresses/addresses'
import { decrypt } from '@/commons/cipher'
import { isEmpty } from '../values/paths'
import { lkhPaaS, type CloudConfig, type CloudScope } from '../window'

/** A stored file; records have only some of these. */
export interface FileRecord {
  id?: string
  url?: string
  thumbPath?: string
  path?: string
  /** The cloud storage that holds it. */
  configId?: string | number
  /** 1: it is served under the secured address. */
  isAuth?: string | number
  /** 2: it is served under the plain one. */
  source?: string | number
  /** There, but empty: the file is not in cloud storage. */
  cloudConfigId?: string | null
  [field: string]: unknown
}

const storedPath = ({ url, thumbPath, path }: FileRecord) => url || thumbPath || path || ''
const withoutSlash = (text: string) => text.replace(/\/$/, '')
const join = (base: string, path: string) => (base ? `${withoutSlash(base)}/${path.replace(/^\/+/, '')}` : '')
const queryOf = (path: string) => new URLSearchParams(path.split('?')[1] ?? '')
const withoutQuery = (path: string) => path.split('?')[0]!
const is = (value: unknown, number: number) => Number(value) === number

/** Where the company keeps plain resources. A stored address may be enciphered. */
function resourceBase(useCdn: boolean): string {
  const config = lkhPaaS().setting?.resourceConfigs?.find(({ id }) => id === 'default')
  const address = (useCdn ? config?.cdnViewUrl : config?.viewUrl) ?? ''
  return !address || address.includes('http') ? address : decrypt(address)
}

/** A path of the shared files below the view address; any other stays as it is. */
export function resolveResourcePath(path: unknown, useCdn = false): string {
  if (typeof path !== 'string') return ''
  return /^\/?default/.test(path) ? resourceBase(useCdn) + path.replace(/^\//, '') : path
}

const downloadAddress = (id?: string) => (id ? fileAddress(`api/v1/system/file-cloud/download/${id}`) : '')

export function getResourceFileUrl(record?: FileRecord, useCdn = false): string {
  if (!record) return ''
  const path = storedPath(record)
  if (!path) return downloadAddress(record.id)
  return resourceBase(useCdn) ? resolveResourcePath(path, useCdn) : fileAddress(path)
}

/** The storage's addresses, in the order that its kind prefers. */
function viewBase({ storageType, viewUrl = '', cdnViewUrl = '' }: CloudConfig): string {
  if (is(storageType, 4)) return viewUrl
  return is(storageType, 2) || is(storageType, 3) ? cdnViewUrl : cdnViewUrl || viewUrl
}

export function getCloudFileUrl(record: FileRecord, useCdn = false): string {
  const path = storedPath(record)
  const query = record.url ? new URLSearchParams() : queryOf(path)
  const [configId, isAuth, source] = (['configId', 'isAuth', 'source'] as const).map(
    name => query.get(name) || record[name],
  )
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const key = String(configId)
  const config = current?.configs?.[key] ?? standard?.configs?.[key]
  if (!path || isEmpty(configId) || !config) return path && getResourceFileUrl(record, useCdn)
  if (is(source, 2)) return join(config.viewUrl ?? '', path)
  return join(is(isAuth, 1) ? (config.cdnSecretUrl ?? '') : viewBase(config), path)
}

/** The address of a stored file, wherever it is stored. */
export function getFileViewUrl(record: FileRecord, useCdn = false): string {
  const path = storedPath(record)
  if (isFullAddress(path)) return path
  const isInCloud = !('cloudConfigId' in record && isEmpty(record.cloudConfigId)) && isCloudFileOpen()
  return isInCloud ? getCloudFileUrl(record, useCdn) : getResourceFileUrl(record, useCdn)
}

/** A path with its storage behind it. */
export function appendFileQuery({
  path = '',
  ...storage
}: Pick<FileRecord, 'path' | 'configId' | 'isAuth' | 'source'>) {
  return (['configId', 'isAuth', 'source'] as const).reduce((marked, name) => {
    const value = storage[name]
    if (!marked || isEmpty(value) || marked.includes(name)) return marked
    return `${marked}${marked.includes('?') ? '&' : '?'}${name}=${value}`
  }, path)
}

const resourceBaseOf = (scope?: CloudScope) =>
  viewBase(Object.values(scope?.configs ?? {}).find(({ purposeType }) => is(purposeType, 1)) ?? {})

/** The address of a resource that its path marks as the shared storage's or the company's. */
export function getStandardFileUrl(path: string): string {
  if (!path) return ''
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const scope = queryOf(path).get('standard') === '1' ? standard : current
  return join(resourceBaseOf(scope), withoutQuery(path)) || fileAddress(withoutQuery(path))
}

/** The same for the files of component libraries. The company's own lie below its id, whoever stored them. */
export function getScopeFileUrl(path: string): string {
  if (!path) return ''
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const stored = withoutQuery(path)
  if (queryOf(path).get('scopeType') === '1') return join(resourceBaseOf(standard), stored)
  return join(resourceBaseOf(current), stored.replace(/^[^/]*/, current?.companyId ?? ''))
}
