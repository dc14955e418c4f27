/*
 * Turns indented outlines, one for each company, into a single flat list of course categories.
 * Courses are filed by the name of a category, so renaming one here without its shelf makes the
 * building of courses fail. categoryPath walks the list upwards by parentId.
 */
import { readTree, type TreeCategory } from '../categoryTree'
import { companyId } from '../organizations'

export type CourseCategory = TreeCategory & { companyId: string }

/** Courses are filed four levels deep; each step to the right is a level. */
const trees: Record<string, string> = {
  [companyId]: `
职业通识
  沟通与协作
    表达与倾听
      演讲表达
      倾听
    书面沟通
      商务写作
      商务英语
    协作方法
      会议管理
      冲突处理
  个人效率
    时间与精力
      时间管理
      身心健康
    工具与方法
      办公软件
      学习方法
      项目管理
  走进柏岭
    新人起步
      入职第一周
      企业文化
    行为准则
      信息安全
      合规与廉洁
专业技能
  数据与财务
    数据分析
      看懂图表
      数据清洗
    财务与法务
      财务常识
      合同与法务
  产品与研发
    产品设计
      设计思维
      用户研究
      界面设计
      需求分析
    软件研发
      研发实践
  供应链
    计划与采购
      采购与交付
      库存管理
安全与质量
  安全生产
    现场防护
      防护用品
      人机工程
    应急管理
      应急处置
    高危作业
      有限空间
      能量隔离
    危化品
      化学品管理
    仓储安全
      叉车作业
    电气安全
    交通安全
    职业病防治
  质量管理
    质量基础
      质量意识
      测量分析
    持续改善
      问题解决
      精益现场
客户与市场
  客户服务
    服务现场
      门店接待
      投诉处理
  销售技巧
    客户经营
      客户拜访
      客户跟进
      商务谈判
领导力
  带好团队
    新手管理者
      新任主管
      绩效辅导
      招聘面试
    团队成长
      师带徒
      团队建设`,
  'org-make': `
智能产线
  自动化
    机器人
      自动化产线
      机械臂
    检测
      传感与检测
  设备与能源
    设备
      设备维护
    能源
      绿色制造`,
}

/**
 * Both trees end up in one list that is searched by id, so ids have to differ between companies as
 * well.
 */
export const courseCategories: CourseCategory[] = Object.entries(trees).flatMap(([company, text]) =>
  readTree(company, text).map(category => ({ ...category, companyId: company })),
)

/** The category itself and all above it. */
export function categoryPath(id: string): string[] {
  // The top category comes first and id last. The climb ends at a parentId that no category has,
  // and an unknown id gives an empty path.
  const category = courseCategories.find(one => one.id === id)
  return category ? [...categoryPath(category.parentId), id] : []
}
