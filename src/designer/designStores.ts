import { ref } from 'vue'
import { componentAPI } from '@/api/designing'
import { designerAPI, type DesignedRecord, type StoredComponent } from '@/api/lowcode'
import { below } from '@/api/service'
import { http, postJson, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Marked } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { currentCompanyId } from '@/lowcode/service/pageAddress'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import { readComponent, readPage } from '@/lowcode/stored/readStored'
import { getLabelText } from '@/lowcode/texts'
import { genUniqueId } from '@/lowcode/values/baseUtils'

type Work = Pick<DesignedRecord, 'revision' | 'page'> & Marked

/** Loads and saves what is being designed, a page or a component. */
export interface DesignStore {
  /** The storage key of the draft. */
  place: () => string
  read(): Promise<DesignedRecord>
  write(work: Work): Promise<{ revision: number }>
}

export function pageStore(id: string): DesignStore {
  const path = pathWith(designerAPI.page, { id })
  return {
    place: () => `designer/${id}`,
    async read() {
      const { body } = await request(path, { keepsNull: true })
      return { ...body, page: readPage(body.page) }
    },
    write: async work => (await postJson(path, work)).body,
  }
}

/** A component is stored as a single layout. The designer shows it as a page of its own. */
const asPage = (node: ComponentNode, { id, appId }: { id: string; appId?: string }): DesignedRecord => ({
  revision: 1,
  page: {
    id,
    name: '',
    pageInfor: [node],
    settings: { default: {} },
    pageEvents: [],
    global: {},
    currentApps: { appId, companyId: currentCompanyId() },
    pageActions: '',
    errorMessages: {},
  },
})

/** The id in the address of a component that was never saved. */
export const newComponent = 'new'

export function componentStore(id: string, client: 0 | 1): DesignStore {
  const own = ref(id)
  /** Fields that the designer does not show, such as the application. They are sent back unchanged. */
  let stored: Partial<StoredComponent> = {}
  async function fresh(): Promise<DesignedRecord> {
    // The result is not used: this request only checks whether the user may create components.
    await read(below('gwapi/v1', componentAPI.list), { client })
    const kind = { type: 'layout', compName: compNames.columnLayout } as const
    return asPage(readComponent({ ...kind, client, compAttr: { uid: genUniqueId(), label: '新组件' } }), {
      id,
    })
  }
  return {
    place: () => `comp-designer/${own.value}`,
    async read() {
      if (own.value === newComponent) return fresh()
      const { data } = await read(pathWith(designerAPI.component, { id: own.value }))
      stored = data
      const { type, compName, compAttr } = data
      return asPage(readComponent({ type, compName, client: data.client, compAttr }), data)
    },
    async write({ page, mark }) {
      const [{ type, compName, compAttr }] = page.pageInfor as [ComponentNode]
      const record: Omit<StoredComponent, 'id'> & Marked = {
        ...stored,
        label: getLabelText(compAttr),
        type,
        compName,
        client,
        compAttr: JSON.stringify(compAttr),
        mark,
      }
      if (own.value !== newComponent) {
        const url = pathWith(designerAPI.component, { id: own.value })
        await http({ method: 'put', url, body: record })
        return { revision: 1 }
      }
      const { body } = await postJson(designerAPI.components, record)
      stored = body.data
      // The first save gives the component its id.
      own.value = body.data.id
      await rootVm.$router.replace({
        params: { appID: body.data.id },
        query: { screen: client ? 'mobile' : 'desktop' },
      })
      return { revision: 1 }
    },
  }
}
