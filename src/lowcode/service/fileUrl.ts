import { fileAddress, isCloudFileOpen } from '@/commons/addresses/files'
import { isFullAddress } from '@/commons/addresses/addresses'
import { decrypt } from '@/commons/cipher'
import { isEmpty } from '../values/paths'
import { lkhPaaS, type CloudConfig, type CloudScope } from '../window'

/** A stored file. Each service fills only some of these fields. */
export interface FileRecord {
  id?: string
  url?: string
  thumbPath?: string
  path?: string
  /** The id of the cloud storage. */
  configId?: string | number
  /** 1: needs the secured address. */
  isAuth?: string | number
  /** 2: uses the plain address. */
  source?: string | number
  /** Present but empty: the file is not in cloud storage. */
  cloudConfigId?: string | null
  [field: string]: unknown
}

const storedPath = ({ url, thumbPath, path }: FileRecord) => url || thumbPath || path || ''
const withoutSlash = (text: string) => text.replace(/\/$/, '')
const join = (base: string, path: string) => (base ? `${withoutSlash(base)}/${path.replace(/^\/+/, '')}` : '')
const queryOf = (path: string) => new URLSearchParams(path.split('?')[1] ?? '')
const withoutQuery = (path: string) => path.split('?')[0]!
const is = (value: unknown, number: number) => Number(value) === number

/** The base address of the company's resources. It may be encrypted. */
function resourceBase(useCdn: boolean): string {
  const config = lkhPaaS().setting?.resourceConfigs?.find(({ id }) => id === 'default')
  const address = (useCdn ? config?.cdnViewUrl : config?.viewUrl) ?? ''
  return !address || address.includes('http') ? address : decrypt(address)
}

/** Adds the base address to paths of shared files. Other paths stay unchanged. */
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

/** Whether the CDN or the direct address is preferred depends on the kind of storage. */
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

/** The address of a stored file, in cloud storage or not. */
export function getFileViewUrl(record: FileRecord, useCdn = false): string {
  const path = storedPath(record)
  if (isFullAddress(path)) return path
  const isInCloud = !('cloudConfigId' in record && isEmpty(record.cloudConfigId)) && isCloudFileOpen()
  return isInCloud ? getCloudFileUrl(record, useCdn) : getResourceFileUrl(record, useCdn)
}

/** Adds the storage's data to a path as query parameters. */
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

/** The address of a resource. "standard=1" in its path means the shared storage, otherwise it is the company's. */
export function getStandardFileUrl(path: string): string {
  if (!path) return ''
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const scope = queryOf(path).get('standard') === '1' ? standard : current
  return join(resourceBaseOf(scope), withoutQuery(path)) || fileAddress(withoutQuery(path))
}

/** The address of a file of a component library. The company's own files are always in the folder of its id. */
export function getScopeFileUrl(path: string): string {
  if (!path) return ''
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const stored = withoutQuery(path)
  if (queryOf(path).get('scopeType') === '1') return join(resourceBaseOf(standard), stored)
  return join(resourceBaseOf(current), stored.replace(/^[^/]*/, current?.companyId ?? ''))
}
