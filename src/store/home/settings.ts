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

/** Each setting is separate JSON text. An invalid one is left out, and does not affect the others. */
const parseValues = (config?: CloudConfig): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(recordFrom<Record<string, string>>(config?.configs, {})).flatMap(([key, text]) => {
      const value = recordFrom<unknown>(text, undefined)
      return value === undefined ? [] : [[key, value]]
    }),
  )

/** The settings for the company's file storage. */
type Storage = Pick<
  SettingData,
  'resourceConfigs' | 'cloudFileConfig' | 'standardFileConfig' | 'cloudFileOpenFlag'
>

const readAddresses = async (): Promise<Storage> => ({
  resourceConfigs: (await read(homeAPI.resourceConfigUrl)).map(config =>
    decipherFields(config, ['name', 'viewUrl', 'cdnViewUrl', 'courseScormFileUrl', 'courseScormWebUrl']),
  ),
})

/** The company's own cloud storage, completed from the shared one, and the shared one itself. */
async function readCloudConfig(companyId?: string): Promise<Storage> {
  const { body } = await request(systemAPI.cloudFileConfig, {
    params: { companyId },
  })
  const [own, shared] = [parseValues(body.saas), parseValues(body.standard)]
  return {
    // `own` is also spread first, so that its entries come first: some code uses the first storage for a purpose.
    cloudFileConfig: { ...body.saas, configs: { ...own, ...shared, ...own } },
    standardFileConfig: { ...body.standard, configs: shared },
    cloudFileOpenFlag: Number(body.saas.cloudFileOpen) === 1,
  }
}

/** The settings of the company and the signed-in member, decrypted, and those of the file storage, which arrive later. */
export async function readSettings(isLogin: boolean) {
  const addresses = isLogin ? readAddresses().catch(() => ({})) : undefined
  const record = decipher((await request(homeAPI.homeFirst_URL)).body)
  const cloud = readCloudConfig(record.organization?.id).catch(() => ({}))
  const storage = Promise.all([addresses, cloud]).then((parts): Storage => Object.assign({}, ...parts))
  return { record, storage }
}
