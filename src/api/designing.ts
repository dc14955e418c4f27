/*
 * Pairs the designer's requests with their paths and casts each path to the reply expected from
 * it. The casts vanish at run time, so nothing here checks what the server really sends. Most
 * groups pass through `service` with "/" as its second argument; the data field group is a plain
 * object that writes its leading "/" itself. Its entries are pairs, the application's path first
 * and the shared pool's second, and that order has to be the same in every pair. `Listed` puts
 * `records` and `total` inside a `ServiceReply`, while `texts` uses `Page` and the uploads come
 * without that envelope.
 */
import type { Definition, Flow, FlowVariable } from '@/lowcode/flows/records'
import type { FormulaFunction } from '@/lowcode/records/formulas'
import type { StoredField, StoredOption } from '@/lowcode/records/dataFields'
import type { InterfaceInfo, ParamRow } from '@/lowcode/records/params'
import type { DictEntry, ServiceReply, StoredComponent } from './lowcode'
import type { Page, UploadedFile } from './records'
import { service, type Ours, type Path, type Paths } from './service'

/** What the designer's panels ask for, below the root that the runtime's client chooses. */

type Listed<T> = ServiceReply<{ records: T[]; total: number }>

/** What a page can be bound to. */
export const bindingAPI = service(
  {
    interfaces: 'paas-mgr/api/page' as Path<Listed<ListedInterface>>,
    interfacesOfObject: 'paas-mgr/api/page/by-objectid' as Path<Listed<ListedInterface>>,
    interface: 'paas-mgr/api/detail' as Path<ServiceReply<InterfaceInfo>>,
    interfaceCategories: 'paas-mgr/api-category/list' as Path<ServiceReply<InterfaceCategory[]>>,
    pages: 'paas-mgr/page-info/page' as Path<Listed<StoredPage>>,
    portals: 'paas-mgr/portal/page' as Path<Listed<Pick<StoredPage, 'id' | 'name'>>>,
    portalPages: 'paas-mgr/page-portal/page' as Path<Listed<StoredPage>>,
    pageCategories: 'paas-mgr/page-category/page' as Path<Listed<BindingGroup>>,
    applications: 'paas-mgr/app/page' as Path<Listed<BindingGroup>>,
    objects: 'paas-mgr/data-object/page' as Path<Listed<DataObject>>,
    object: 'paas-mgr/data-object/:id' as Path<ServiceReply<DataObject>>,
    workflowDomains: 'paas-mgr/workflow/domain/page' as Path<Listed<WorkflowDomain>>,
    workflows: 'paas-mgr/workflow/procdef/page' as Path<Listed<StoredWorkflow>>,
    workflowForm: 'paas-mgr/workflow/procdef/pageParams/:id' as Path<
      ServiceReply<{ paramModels?: ParamRow[] }>
    >,
    schemes: 'paas-mgr/scheme/page' as Path<Listed<StoredScheme>>,
  },
  '/',
)

/** What a list shows of an interface; its detail has the rest. */
type ListedInterface = Pick<InterfaceInfo, 'id' | 'label' | 'code' | 'reqUri' | 'description' | 'updateTime'>

/** An application, or a category of something. */
export interface BindingGroup {
  /**
   * The only member that is sure to be there. Both `name` and `label` may be missing, so whoever
   * shows a group needs something for the case that neither is set.
   */
  id: string
  name?: string
  label?: string
}

/** There may be others below it. */
interface InterfaceCategory extends BindingGroup, Ours<{ isLeaf: boolean }> {}

/**
 * Adds only optional members, so a domain fits wherever a `BindingGroup` is accepted, and a row
 * with nothing but an id is still valid.
 */
interface WorkflowDomain extends BindingGroup {
  code?: string
  description?: string
  companyId?: string
}

/**
 * Rows of both `pages` and `portalPages`. `portals` picks just `id` and `name` from it, so a
 * portal has no `layout` to parse, and a change to those two members reaches portals as well.
 */
export interface StoredPage {
  id: string
  name: string
  code?: string
  description?: string
  /**
   * Text here, while comments and courses carry their times as numbers: it has to be parsed before
   * it can be compared with those.
   */
  updateTime?: string
  type?: number
  objectId?: string
  appId?: string
  /** The page itself, as JSON text. */
  layout: string
}

/**
 * The list and the lookup by id share this type, so asking for a single object promises nothing
 * that its row lacked. Its fields are asked for through `dataFieldAPI`.
 */
export interface DataObject {
  id: string
  label: string
}

/**
 * A row of `workflows`. The parameters of its form are not part of it; `workflowForm` answers with
 * those, and there too `paramModels` may be absent.
 */
export interface StoredWorkflow {
  id: string
  /**
   * This and the next two are optional: grouping workflows by any of them must allow for rows that
   * have none.
   */
  domainId?: string
  appId?: string
  categoryId?: string
  name: string
  /**
   * May be absent while `name` is required, so `name` can serve as the fallback.
   */
  nameI18n?: string
  code: string
  /**
   * `code`, `procdefKey` and `formKey` are all required plain strings, so the type checker does
   * not notice when one is passed in place of another.
   */
  procdefKey: string
  formKey: string
  /** 2: in use. */
  status: number
}

/** What imports or exports rows: a request with a name. */
export interface StoredScheme extends Omit<
  InterfaceInfo,
  'code' | 'description' | 'updateTime' | 'objectId' | 'appId' | 'apiSource' | 'resBody'
> {
  /** 1: an import; 2: an export. */
  excelType: number
}

/** What flow designers open. */
export const flowAPI = service(
  {
    ofService: 'paas-mgr/flowInfo/getFlowByServiceId' as Path<ServiceReply<Flow | null>>,
    systemVariables: 'paas-mgr/flowInfo/system-vars' as Path<ServiceReply<{ system?: FlowVariable[] }>>,
    /** `params` is JSON text. */
    message: 'paas-mgr/message/:id' as Path<ServiceReply<{ params?: string }>>,
    definition: 'paas-mgr/workflow/procdef/:id' as Path<ServiceReply<Definition>>,
    definitionForMembers: 'workflow/workflow/procdef/getById//:id' as Path<ServiceReply<Definition>>,
  },
  '/',
)

/** The texts of pages, and the options that several fields share. */
export const dictionaryAPI = service(
  {
    texts: 'paas-mgr/page-i18n/dict/page' as Path<ServiceReply<Page<DictEntry>>>,
    /** Translations by the Chinese words. */
    translate: 'paas-mgr/page-i18n/dict/translate' as Path<
      never,
      ServiceReply<Record<string, DictEntry['details']>>
    >,
    newText: 'paas-mgr/page-i18n/dict/:appId/:tag' as Path<never, ServiceReply<{ id: string; key: string }>>,
    optionLists: 'paas-mgr/dict/page' as Path<Listed<Omit<OptionList, 'options'>>>,
    optionList: 'paas-mgr/dict/:id' as Path<ServiceReply<OptionList>>,
  },
  '/',
)

/**
 * `optionLists` answers without `options`; they come only with `optionList`, which takes the id of
 * a row.
 */
export interface OptionList {
  id: string
  name?: string
  label?: string
  /**
   * Even the single list may lack its options. `sort` can be missing too, and subtracting then
   * gives NaN (2 - undefined), which is no usable order, so a comparison needs a default.
   */
  options?: (StoredOption & { sort?: number })[]
}

/** The fields of data objects: those of the application, and the pool that all of them share. */
export const dataFieldAPI = {
  page: ['/paas-mgr/data-field/page', '/paas-mgr/common/data-field/page'] as Paths<Listed<StoredField>>,
  view: ['/paas-mgr/data-field/query/view', '/paas-mgr/common/data-field/query/view'] as Paths<
    Listed<StoredField>
  >,
  newCode: [
    '/paas-mgr/data-field/create/code/:objectId',
    '/paas-mgr/common/data-field/create/code/:objectId',
  ] as Paths<ServiceReply<string>>,
  standard: ['/paas-mgr/data-field/standard', '/paas-mgr/common/data-field/standard'] as Paths<
    never,
    ServiceReply<StoredField>
  >,
  standardOne: ['/paas-mgr/data-field/standard/:id', '/paas-mgr/common/data-field/standard/:id'] as Paths<
    never,
    ServiceReply<StoredField>
  >,
  custom: ['/paas-mgr/data-field/custom', '/paas-mgr/common/data-field/custom'] as Paths<
    never,
    ServiceReply<StoredField>
  >,
  customOne: ['/paas-mgr/data-field/custom/:id', '/paas-mgr/common/data-field/custom/:id'] as Paths<
    never,
    ServiceReply<StoredField>
  >,
  figures: [
    '/paas-mgr/data-field/statis/:objectId/fields',
    '/paas-mgr/common/data-field/statis/:objectId/fields',
  ] as Paths<ServiceReply<StoredField[]>>,
  choices: [
    '/paas-mgr/data-object/find/radioField/:objectId',
    '/paas-mgr/common/data-object/find/radioField/:objectId',
  ] as Paths<ServiceReply<StoredField[]>>,
}

/**
 * `functions` has its array directly in the reply, without the `records` and `total` of a
 * `Listed`, so there is no count to page by. `check` names no type for its `ServiceReply`, which
 * leaves the content at that type's default.
 */
export const formulaAPI = service(
  {
    functions: 'paas-mgr/formula/page/all' as Path<ServiceReply<FormulaFunction[]>>,
    check: 'paas-mgr/formula/flow/check' as Path<never, ServiceReply>,
  },
  '/',
)

/** Components that administrators put together, with the platform's own, and what they are grouped by. */
export const componentAPI = service(
  {
    list: 'paas-mgr/page-comp/page' as Path<Listed<StoredComponent>>,
    one: 'paas-mgr/page-comp/:id' as Path<ServiceReply<StoredComponent>>,
    ofPlatform: 'paas-mgr/platform-comp/page' as Path<Listed<StoredComponent>>,
    categories: 'paas-mgr/comp-category/page' as Path<Listed<BindingGroup>>,
    platformCategories: 'paas-mgr/platform-comp-category/page' as Path<Listed<BindingGroup>>,
    uploadIcon: 'paas-mgr/file-cloud/upload-icon' as Path<never, UploadedFile[]>,
    upload: 'paas-mgr/file-cloud/upload-page-comp' as Path<never, UploadedFile[]>,
  },
  '/',
)
