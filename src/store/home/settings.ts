import { homeAPI } from '@/api/home'
import { systemAPI, type CloudConfig } from '@/api/system'
import type { SettingData } from '@/api/records'
import { decrypt } from '@/commons/cipher'
import { recordFrom } from '@/commons/device/fromJson'
import { read, request } from '@/commons/http/client'

function decipherFields<T extends object>(record: T, fields: readonly (keyof T)[]): T {
  return { ...record, ...Object.fromEntries(fields.map(field => [field, decrypt(record[field] as string)])) }
}

function decipher(record: SettingData): SettingData {
  const { organization, cloudPreviewAddress, cloudCdnPreviewAddress } = record
  const { id = '', name = '', path = '', shortName = '' } = organization ?? {}
  return {
    ...record,
    selectedOrganization: '',
    resourceConfigs: [],
    organization: decipherFields({ id, name, path, shortName }, ['id', 'name', 'path', 'shortName']),
    cloudPreviewAddress: decrypt(cloudPreviewAddress),
    cloudCdnPreviewAddress: decrypt(cloudCdnPreviewAddress),
  }
}

/** Each setting is a JSON text of its own. One that cannot be read is missing, and takes no other with it. */
const parseValues = (config?: CloudConfig): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(recordFrom<Record<string, string>>(config?.configs, {})).flatMap(([key, text]) => {
      const value = recordFrom<unknown>(text, undefined)
      return value === undefined ? [] : [[key, value]]
    }),
  )

/** Where the company's files lie. */
type Storage = Pick<
  SettingData,
  'resourceConfigs' | 'cloudFileConfig' | 'standardFileConfig' | 'cloudFileOpenFlag'
>

const readPlaces = async (): Promise<Storage> => ({
  resourceConfigs: (await read(homeAPI.resourceConfigUrl)).map(config =>
    decipherFields(config, ['name', 'viewUrl', 'cdnViewUrl', 'courseScormFileUrl', 'courseScormWebUrl']),
  ),
})

/** The company's own cloud storage, with what it leaves out behind it, and the storage that all companies share. */
async function readCloudConfig(companyId?: string): Promise<Storage> {
  const { body } = await request(systemAPI.cloudFileConfig, {
    params: { companyId },
  })
  const [own, shared] = [parseValues(body.saas), parseValues(body.standard)]
  return {
    // Who wants any storage for a purpose takes the first.
    cloudFileConfig: { ...body.saas, configs: { ...own, ...shared, ...own } },
    standardFileConfig: { ...body.standard, configs: shared },
    cloudFileOpenFlag: Number(body.saas.cloudFileOpen) === 1,
  }
}

/** The settings record of the company and the signed-in member, readable, and the storage, which seldom changes. */
export async function readSettings(isLogin: boolean) {
  const places = isLogin ? readPlaces().catch(() => ({})) : undefined
  const record = decipher((await request(homeAPI.homeFirst_URL)).body)
  const cloud = readCloudConfig(record.organization?.id).catch(() => ({}))
  const storage = Promise.all([places, cloud]).then((parts): Storage => Object.assign({}, ...parts))
  return { record, storage }
}
