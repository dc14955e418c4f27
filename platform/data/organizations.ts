/**
 * Turns a nested tree of departments into the flat list that the rest of the data searches by id.
 * Each entry keeps its parent's id and the full path of names, so the hierarchy can be rebuilt
 * from the list.
 */
export interface Organization {
  id: string
  name: string
  shortName: string
  /**
   * Empty for a root, of which there are two.
   */
  parentId: string
  /** Names from the root down, joined by ">". */
  path: string
  /** 2: it is closed. */
  status?: number
}

/** The tenant that index.html names. */
export const companyId = '5f0c2f7e-6f0e-4a53-9f0a-2f6c8d1b7a01'
export const expiredCompanyId = '5f0c2f7e-6f0e-4a53-9f0a-2f6c8d1b7a02'

/**
 * A leaf leaves out its children, which flatten then reads as an empty list.
 */
type Branch = [id: string, name: string, children?: Branch[]]

const tree: Branch[] = [
  [
    companyId,
    '柏岭网络学院',
    [
      [
        'org-product',
        '产品研发中心',
        [
          ['org-design', '体验设计部'],
          ['org-app', '应用开发部'],
          [
            'org-quality',
            '质量保障部',
            [
              ['org-inspection', '检验组', [['org-night', '夜班检验']]],
              ['org-old-lab', '旧实验室'],
            ],
          ],
        ],
      ],
      [
        'org-market',
        '市场与销售中心',
        [
          ['org-north', '华北大区'],
          ['org-east', '华东大区'],
          ['org-south', '华南大区'],
        ],
      ],
      [
        'org-make',
        '智能制造中心',
        [
          ['org-line', '总装车间'],
          ['org-safety', '安全环保部'],
          ['org-supply', '供应链管理部'],
        ],
      ],
      [
        'org-people',
        '人力资源中心',
        [
          ['org-talent', '人才发展部'],
          ['org-culture', '企业文化部'],
        ],
      ],
    ],
  ],
  [expiredCompanyId, '远山物流学院'],
]

/**
 * Walks depth first, so a parent comes before its descendants. Each level hands down its own id
 * and path: 体验设计部 gets 柏岭网络学院>产品研发中心>体验设计部.
 */
const flatten = (branches: Branch[], parentId: string, above: string): Organization[] =>
  branches.flatMap(([id, name, children = []]) => {
    const path = above ? `${above}>${name}` : name
    return [{ id, name, shortName: name, parentId, path }, ...flatten(children, id, path)]
  })

const closed = ['org-old-lab']

/**
 * Closing marks just the listed organization, not those below it. Open ones have no status at all.
 */
export const organizations = flatten(tree, '', '').map(organization =>
  closed.includes(organization.id) ? { ...organization, status: 2 } : organization,
)
