/*
 * Creates a design-mode page interface in a newly taken name space and provides it to the
 * components below. It must be called during a component's setup, because the route, the provided
 * container and the release of the name space depend on it.
 */
import { onScopeDispose, provide } from 'vue'
import { useRoute } from 'vue-router'
import { rootVm } from '@/commons/rootView'
import { componentEvents } from '@/lowcode/page/events'
import { leaveNameSpace, takeNameSpace } from '@/lowcode/page/nameSpaces'
import { containerName, createPageInterface, type RenderContainer } from '@/lowcode/page/pageInterface'

/** The runtime of the page on the canvas, for its components and the panels. */
export function useRuntime(pageId: string, isPreview: boolean) {
  const { name, params, query } = useRoute()
  const nameSpace = takeNameSpace({ isDesign: true })
  onScopeDispose(() => leaveNameSpace(nameSpace))
  // The entry is set before the interface is created and loaded. A query key without a value
  // becomes '', and a repeated one is joined with commas.
  rootVm.pageInstances[nameSpace] = {
    routObject: {
      name: String(name),
      param: { appID: pageId, page: String(params.page || 'default') },
      query: Object.fromEntries(Object.entries(query).map(([key, value]) => [key, String(value ?? '')])),
    },
  }
  const runtime = createPageInterface(nameSpace, pageId)
  runtime.load({ isPreview })
  const container: RenderContainer = {
    pageInterface: runtime,
    ...componentEvents(runtime),
    // Resolves to the same runtime without loading again.
    reload: async () => runtime,
  }
  provide(containerName, () => container)
  return runtime
}
