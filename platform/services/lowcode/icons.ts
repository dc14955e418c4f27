/*
 * Stores uploaded pictures as icons, serves, renames and removes them. The id of the kept file is
 * also the icon's id and the file name in its path, so the path alone leads back to the bytes.
 * Pages refer to icons by that path, which is what the search for uses looks for.
 */
import { extname } from 'node:path'
import type { Platform } from '../../types'
import { componentAPI } from '../../../src/api/designing'
import { designerAPI, iconInUseCode, type StoredIcon } from '../../../src/api/lowcode'
import type { UploadedFile } from '../../../src/api/records'
import { below } from '../../../src/api/service'
import { collectComponents, collectContainers } from '../../../src/lowcode/values/nodes'
import { FileReply, Refusal } from '../../core/exchange'
import { companyId } from '../../data/organizations'
import { mayDesign } from './designer'

const folder = `${companyId}/icons`

/** Pictures that administrators keep as icons. */
export function companyIcons({ get, post, put, remove, data: { icons, files, pages } }: Platform) {
  get(designerAPI.icons, exchange => {
    mayDesign(exchange)
    return icons.all()
  })

  post(below('gwapi/v1', componentAPI.uploadIcon), exchange => {
    mayDesign(exchange)
    return exchange.files.map((file): UploadedFile => {
      const kept = files.keep(file)
      const path = `${folder}/${kept.id}${extname(file.name)}`
      // Just the last ending is cut from the label, so logo.small.png becomes logo.small.
      icons.insert({ id: kept.id, label: file.name.replace(/\.\w+$/, ''), path })
      return { ...kept, path }
    })
  })
  get(`${folder}/:name`, ({ params }) => {
    // The part before the first dot is the file's id. The type comes from the stored file, not
    // from the ending in the address.
    const { bytes, type } = files.table.require(params.name!.split('.')[0])
    return new FileReply(bytes, type)
  })

  put(designerAPI.icon, exchange => {
    mayDesign(exchange)
    const icon = icons.require(exchange.params.id)
    icon.label = String(exchange.form.label)
    return icon
  })

  /** Where pages show an icon. */
  const usesOf = ({ path }: StoredIcon) =>
    pages.all().flatMap(({ name, pageInfor }) =>
      [...collectContainers(pageInfor), ...collectComponents(pageInfor)]
        .filter(({ compAttr: { childList: _, ...own }, actionModel }) =>
          JSON.stringify([own, actionModel]).includes(path),
        )
        .map(({ compAttr }) => ({
          currentType: name,
          currentLabel: compAttr.labelI18n?.zhCn || compAttr.label || '',
        })),
    )
  remove(designerAPI.icon, exchange => {
    mayDesign(exchange)
    const icon = icons.require(exchange.params.id)
    // Uses are found by searching each node's own attributes and actions for the path. Children
    // are taken out of a container first, so an icon inside it is reported for the inner component
    // and not again for the containers around it.
    const uses = usesOf(icon)
    // The refusal carries the uses, which name the page and the label of each place.
    if (uses.length) throw new Refusal(iconInUseCode, 'The icon is in use', 409, { uses })
    icons.remove(icon.id)
    return icon
  })
}
