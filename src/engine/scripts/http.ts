import type { HttpResponse } from '@/commons/http/response'

/** The framework of the page that the libraries run in; its client makes their requests. */
interface Host {
  http: { get<T>(address: string, options?: { params?: object }): Promise<HttpResponse<T>> }
}

const pathRoot = 'api/v1/'

/** How outside blocks reach the platform: through the page that they run in. */
export const engineHttpBase = {
  host: undefined as Host | undefined,
  secondHost: undefined as unknown,
  pathRoot,
  set(host: Host, secondHost?: unknown) {
    engineHttpBase.host = host
    engineHttpBase.secondHost = secondHost
  },
}

const read =
  (path: string) =>
  async (params?: object): Promise<unknown> => {
    const address = pathRoot + path.replace(/^\/+/, '')
    return (await engineHttpBase.host!.http.get(address, { params })).body
  }
const readOne = (path: string) => (id: string) => read(path + encodeURIComponent(id))()

/** System requests that outside blocks share. Two paths spell "resouce", as the service does. */
export const engineSystemApi = {
  getRule: read('system/rule-config/key'),
  getForbidden: read('system/forbidden'),
  getTopicTypes: read('system/topic-type/front'),
  getTopics: read('system/topic/select-front'),
  getCategories: read('system/resouce-category/find-list'),
  getBusinessHome: readOne('system/business-home-config/'),
  getStudentCategories: readOne('system/resouce-category/page-list-student/'),
}
