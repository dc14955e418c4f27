/*
 * Typesets the short texts below as A5 PDF files, held in memory as buffers. While the module
 * loads, each text is split into a title and pages, draw turns a page's lines into PDF drawing
 * commands, and pdf wraps those pages in a complete file. Inside draw, the position y is shared by
 * the paragraph and table helpers and only moves down, so things must be drawn in reading order.
 * Line breaking relies on estimated letter widths that have to match the widths declared for the
 * font in pdf.
 */
import { deflateSync } from 'node:zlib'

// The short documents of the demo company. The first line is the title; "##" begins a part, "-" a point, "|" a row of a table, "---" a new page.
const texts = {
  'staff-guide': `员工手册
欢迎加入柏岭科技。这几页说清你最常遇到的事，细则以制度原文为准。
## 入职第一天
- 带身份证和学历证明，到一号楼大厅报到。
- 领取工牌、电脑和防护用品，当天开通账号。
- 认识你的导师：前三个月，他每周和你谈一次。
## 试用与转正
试用期三个月。第十周由导师和主管一起评估，通过后从次月起转正。
- 学完岗位必修课程
- 交一份工作小结
- 通过岗位考试
---
## 工作时间
周一至周五 9:00–18:00，午休一小时。车间按排班表上班，提前十分钟参加班前会。
## 请假
在系统里提前申请；突然生病，先给主管打电话，回来后补单。
## 工资与报销
工资每月 10 日发放。票据齐全的报销，五个工作日内到账。
## 有话要说
先找主管，也可以写信给人才发展部。每封信都有人回。`,
  'leave-guide': `年假与调休说明
| 工龄 | 每年年假 |
| 满 1 年 | 5 天 |
| 满 10 年 | 10 天 |
| 满 20 年 | 15 天 |
## 怎样申请
- 三天以内：提前一天提交，主管批准。
- 三天以上：提前两周提交，先和同事商量好交接。
## 调休
休息日加班可以换成调休，一小时换一小时，六个月内用完。
## 没有休完
当年剩余的年假可以留到下一年三月底。`,
  'welfare-guide': `体检与商业保险指南
## 每年一次体检
- 在系统里选医院和日期，空腹前往。
- 报告只发给你本人，公司看不到内容。
- 写着“建议复查”的项目，请在一个月内复查。
## 商业保险
| 保障 | 额度 |
| 门诊 | 每年 5,000 元 |
| 住院 | 每年 100,000 元 |
| 意外伤害 | 300,000 元 |
## 怎样理赔
拍下病历、发票和费用清单，在保险公司的网页上传。十个工作日内到账。`,
  'alarm-codes': `伺服报警代码速查
| 代码 | 含义 | 先看哪里 |
| A.020 | 参数校验出错 | 断电重启，再恢复备份参数 |
| A.100 | 过电流 | 电机线有没有破皮、短路 |
| A.320 | 再生过载 | 制动电阻是否烧断，减速是否太急 |
| A.410 | 电压不足 | 三相电压，接触器触点 |
| A.510 | 超速 | 速度指令和编码器接线 |
| A.710 | 瞬间过载 | 机械有没有卡住 |
| A.810 | 编码器电池没电 | 通电状态下更换电池 |
## 三条规矩
- 先记下代码，再复位。
- 同一代码一班出现两次，停机报修。
- 打开电柜前，断电、挂牌、上锁。`,
  'working-high': `高空作业防护要点
两米以上就是高空作业。没有作业票，不登高。
## 上去之前
- 天气：六级以上大风、雷雨、大雾不作业。
- 身体：头晕、没睡好、喝过酒，告诉班组长。
- 用品：安全带、安全绳、防滑鞋逐件检查。
## 在上面
- 安全带高挂低用，移动时始终有一个挂点。
- 工具系绳，材料用吊袋，不抛不扔。
- 下方拉警戒线，有一人专门看护。
## 下来以后
清点工具，交回作业票，说一说今天哪里不顺手。`,
  'shop-floor-check': `车间安全检查表
| 检查项目 | 标准 | 结果 |
| 安全通道 | 无堆放，标线清楚 | □ 好　□ 待改 |
| 急停按钮 | 按得下，能复位 | □ 好　□ 待改 |
| 防护罩 | 在原位，螺丝齐全 | □ 好　□ 待改 |
| 配电箱 | 关门上锁，门前无物 | □ 好　□ 待改 |
| 化学品 | 有标签，盖子拧紧 | □ 好　□ 待改 |
| 照明 | 没有坏灯和暗角 | □ 好　□ 待改 |
| 地面 | 无油、无水、无零件 | □ 好　□ 待改 |
检查人：　　　　　　日期：　　　　　　
待改的项目写明负责人，三天后复查。`,
  'forklift-check': `叉车每日检查表
| 开车之前 | 一 | 二 | 三 | 四 | 五 |
| 轮胎与螺母 | □ | □ | □ | □ | □ |
| 货叉无裂纹 | □ | □ | □ | □ | □ |
| 液压无漏油 | □ | □ | □ | □ | □ |
| 刹车与手刹 | □ | □ | □ | □ | □ |
| 喇叭和灯 | □ | □ | □ | □ | □ |
| 安全带 | □ | □ | □ | □ | □ |
| 电量过半 | □ | □ | □ | □ | □ |
有一项不合格，拔下钥匙，挂“停用”牌，通知设备部。`,
  'fire-check': `消防器材检查表
| 位置 | 器材 | 压力 | 铅封 | 检查人 |
| 总装一线 | 干粉灭火器 2 具 | □ | □ | |
| 总装二线 | 干粉灭火器 2 具 | □ | □ | |
| 配电房 | 二氧化碳灭火器 2 具 | □ | □ | |
| 一号仓库 | 消火栓 1 个 | □ | □ | |
| 食堂 | 灭火毯 2 条 | □ | □ | |
- 指针在绿色区域才算合格。
- 器材前一米内不放任何东西。
- 每月第一个工作日检查，表格贴在器材旁。`,
  'cold-store-log': `冷库温度记录表
| 时间 | 一号库 | 二号库 | 记录人 |
| 08:00 | ℃ | ℃ | |
| 12:00 | ℃ | ℃ | |
| 16:00 | ℃ | ℃ | |
| 20:00 | ℃ | ℃ | |
| 00:00 | ℃ | ℃ | |
## 合格范围
- 一号库（冷藏）：2 ℃ 至 8 ℃
- 二号库（冷冻）：−18 ℃ 以下
超出范围先关门，十五分钟后再看一次；仍不合格，立即给值班主管打电话。`,
  'project-review': `项目复盘模板
复盘不是追责。只写事实，先写做对的。
## 一、当初的目标
我们想在什么时候，为谁，做成什么？
## 二、实际的结果
| 目标 | 计划 | 实际 | 差多少 |
| 时间 | | | |
| 质量 | | | |
| 成本 | | | |
## 三、为什么会这样
- 哪三件事做对了，下次还要做？
- 哪三件事没想到，怎样早一点发现？
## 四、下一步
| 行动 | 谁 | 哪天之前 |
| | | |`,
  'interview-guide': `客户访谈提纲
一次访谈四十五分钟，让客户说三十五分钟。
## 开场
- 说明来意：想了解您怎样工作，不是推销。
- 问一句：可以记录吗？
## 提问
- 昨天您是怎样完成这件事的？请从头说起。
- 哪一步最费时间？上一次卡住是什么时候？
- 您试过什么办法？后来为什么不用了？
- 如果只能改一处，您改哪里？
## 收尾
- 复述您听到的三件事，请客户纠正。
- 当天写下原话，第二天告诉同事。`,
  'audit-draft': `内审员工作底稿
| 条款 | 问什么 | 看什么 | 结论 |
| 文件控制 | 现场用的是哪一版？ | 作业指导书的版本号 | |
| 设备维护 | 上次保养是哪天？ | 点检表与保养记录 | |
| 不合格品 | 坏的放在哪里？ | 隔离区、标签、处理单 | |
| 人员能力 | 谁教会你的？ | 培训与考试记录 | |
## 提醒自己
- 先看现场，再看文件。
- 写下看到的，不写猜到的。
- 离开之前，和被审核的人核对一遍。`,
  'data-classes': `数据分级对照表
| 级别 | 例子 | 可以给谁 |
| 公开 | 产品手册、招聘信息 | 任何人 |
| 内部 | 制度、培训资料 | 全体员工 |
| 秘密 | 报价、客户名单 | 项目成员 |
| 机密 | 图纸、薪酬、未发布产品 | 名单上的人 |
- 拿不准时，按高一级处理。
- 秘密和机密不发到私人邮箱，不存进个人网盘。
- 发错了不要撤回了事，马上告诉信息安全组。`,
  'oil-leak': `液压站漏油处理
## 先停下来
- 按急停，关电源，挂牌上锁。
- 等压力表归零，再靠近油管。
- 用吸油棉围住油迹，不让它流进地沟。
## 找到漏点
| 现象 | 多半是 | 怎么办 |
| 接头处滴油 | 螺纹松动 | 泄压后拧紧 |
| 油管表面渗油 | 油管老化 | 更换整根油管 |
| 油缸杆带油 | 密封圈磨损 | 更换密封圈 |
| 油箱底部有油 | 放油塞松动 | 换垫片 |
## 恢复运行
补油到刻度线，空转五分钟，再看一次漏点。`,
  'pick-up-route': `循环取货路线说明
一辆车每天跑两圈，依次到五家供应商取货。
| 站点 | 第一圈 | 第二圈 | 停留 |
| 柏岭总仓 | 07:00 | 13:00 | 出发 |
| 东区轴承 | 07:40 | 13:40 | 15 分钟 |
| 河西注塑 | 08:20 | 14:20 | 20 分钟 |
| 北站包装 | 09:10 | 15:10 | 10 分钟 |
| 南区电机 | 09:50 | 15:50 | 20 分钟 |
| 柏岭总仓 | 10:40 | 16:40 | 卸货 |
- 晚到十分钟以上，司机给下一站打电话。
- 空箱和满箱一比一交换。`,
  'weekly-report': `周报模板
写给没有时间的人：一页以内，结论在前。
## 这一周做成了什么
- （结果，不是过程；有数字就写数字）
## 下一周做什么
| 事情 | 做到什么程度 | 哪天 |
| | | |
## 需要谁帮忙
- （人、事、最晚时间）
## 一句话
这一周学到的：`,
  'stock-steps': `仓库盘点步骤
1. 前一天下班前，停止收货和发货。
2. 两人一组：一人数，一人记，不看账面数。
3. 从左到右、从上到下，数完一格贴一张绿签。
4. 差异超过 2% 的，换一组人重数。
5. 仍有差异，查最近三天的出入库单。
6. 主管签字，当天调整账面。
7. 撕下绿签，恢复收发货。`,
  'greasing-plan': `轴承加油周期表
| 设备 | 油脂 | 每次 | 周期 |
| 输送线滚筒 | 2 号锂基脂 | 5 克 | 每月 |
| 风机 | 3 号锂基脂 | 20 克 | 三个月 |
| 主轴电机 | 高速轴承脂 | 10 克 | 六个月 |
| 空压机 | 专用润滑油 | 到刻度线 | 每周检查 |
先擦净油嘴再加油；多加比少加更容易发热。`,
  'brand-guide': `品牌视觉规范
柏岭科技的样子：清楚、温和、可靠。
## 标志
- 四周留出半个标志高的空白。
- 不拉长、不倾斜、不加阴影。
- 最小宽度：屏幕 24 像素，印刷 8 毫米。
---
## 颜色
| 名称 | 色值 | 用在哪里 |
| 柏岭蓝 | #2A5CC0 | 标题、按钮 |
| 晨光黄 | #FFB84D | 一页一处的强调 |
| 雾白 | #F5F8FE | 大面积底色 |
---
## 字体与图片
- 正文不小于 14 磅，一行不超过 30 个字。
- 图片里有人，有手上的活儿，有自然光。`,
  'password-guide': `密码设置与更换
## 一个好密码
- 至少 12 位，有大小写字母、数字和符号。
- 用一句话来记，不用生日和名字。
- 每个系统各用一个。
---
## 什么时候更换
- 每 90 天一次，系统会提前一周提醒。
- 怀疑被人看到，当天就换。
- 借用过别人的电脑，回来就换。
---
## 忘记了怎么办
在登录页点“忘记密码”，用手机验证码重设。没有人会打电话问你要密码。`,
  'compressor-case': `空压机节能改造案例
## 改造之前
- 三台定频机一起开，夜里也不停。
- 管路漏气占用气量的四分之一。
---
## 做了三件事
- 一台换成变频机，跟着用气量走。
- 每周六停机听漏，一共补了 31 处。
- 车间不用气的时段，自动关主阀。
---
## 结果
| 项目 | 改造前 | 改造后 |
| 每月用电 | 51,000 度 | 39,000 度 |
| 管路漏气 | 25% | 8% |
投入 26 万元，大约两年收回。`,
  'south-review': `南区交付项目复盘
## 结果
| 目标 | 计划 | 实际 |
| 交付时间 | 12 周 | 13 周 |
| 验收缺陷 | 不超过 20 个 | 14 个 |
| 客户评分 | 8 分 | 9.2 分 |
---
## 做对的
- 每周五给客户看能用的东西，不看报告。
- 现场留一位工程师，问题当天回答。
---
## 下次改进
- 晚的那一周在等电源：进场前先确认供电。
- 培训放在上线之前，不放在之后。`,
  'pitch-slides': `立项演示模板
五页，十分钟。每页只说一件事。
## 第一页：问题
谁，在什么时候，遇到了什么麻烦？
---
## 第二页：证据
三个数字，一句客户的原话。
---
## 第三页：办法
画一张图。说明为什么不选另外两种。
---
## 第四页：代价
| 需要 | 多少 | 什么时候 |
| 人 | | |
| 钱 | | |
---
## 第五页：请求
今天请大家决定什么？`,
  'contest-guide': `参赛手册
第六届微课大赛：用三分钟讲清楚一件事。
## 谁可以参加
全体员工，个人或两三人一组。每人最多交两件作品。
## 作品要求
- 时长不超过三分钟，横屏，声音清楚。
- 拍摄、动画、录屏都可以，题目来自每天的工作。
- 不出现客户信息、图纸和未发布的产品。
## 怎样提交
在竞赛页面点“我要参赛”，填写名称和简介，上传视频。截止之前可以修改。
---
## 评分
| 看什么 | 分数 |
| 说得清：听一遍就懂 | 40 |
| 用得上：第二天就能照着做 | 40 |
| 记得住：有一句话留在心里 | 20 |
## 奖项
- 一等奖 1 名：奖金 5000 元，并获聘内训师
- 二等奖 3 名：奖金 2000 元
- 人气奖 5 名`,
  'trainee-guide': `学员手册
欢迎来到培训班。这里是你需要知道的几件事。
## 每天
- 开课前扫码签到，迟到先进教室再补签。
- 手机调成静音，问题随时举手。
- 下课前写一句今天学到的。
## 请假
在班级页面点“请假”，班主任批准后生效。
## 怎样结业
- 完成全部必修任务
- 出勤不少于八成
- 交一份自己的改进计划
## 找谁
学习上的事找讲师，其他的事找班主任。`,
  'job-description': `岗位说明书
这份说明写给刚到岗和想转岗的同事。
## 做什么
能独立完成本岗位的日常工作，按时交付，遇到问题知道找谁、怎么办。
## 怎样算做得好
| 方面 | 标准 |
| 质量 | 交出去的东西自己先检查一遍 |
| 协作 | 答应的事有回音，做不到早点说 |
| 学习 | 每季度学会一件新本领 |
## 需要什么
- 学完岗位学习计划里的必修内容
- 通过岗位考试
- 由导师带完第一个项目`,
  'hazard-list': `隐患排查清单
带着手机走一圈，看到就拍，拍完就报。
| 看哪里 | 看什么 |
| 脚下 | 油、水、电线、缺口 |
| 身边 | 缺少的防护罩、松动的护栏 |
| 头顶 | 没放稳的货物、坏掉的灯 |
| 通道 | 堵住的出口和消防器材 |
| 标签 | 没有名字的瓶子和桶 |
## 照片怎么拍
- 一张近的，看清问题；一张远的，看清位置。
- 写明时间、地点和可能的后果。`,
  'start-check': `班前检查表
| 区域 | 项目 | 结果 |
| 叉车 | 轮胎、刹车、喇叭、货叉 | □ |
| 钻床 | 防护罩、夹具、急停按钮 | □ |
| 配电房 | 门锁、温度、绝缘垫 | □ |
| 仓库 | 通道、货架、灭火器 | □ |
检查人：　　　　　　班组：　　　　　　
有一项不合格，先停用，再报告班组长。`,
  'expert-notes': `专家订阅说明
- 订阅后可以阅读这位专家的付费回答。
- 你的提问会优先得到答复。
- 订阅一次，长期有效。
- 积分一经支付，不予退还。
- 对回答不满意，可以在问吧里追问。`,
  'torque-notes': `配套讲义
扭矩曲线：横着看转角，竖着看力气。
- 先平后陡：螺丝贴紧了，正常。
- 一直很平：滑牙，换螺丝。
- 一上来就陡：孔里有异物，退出清理。
- 最后掉下来：拧断了，停线报告。
看不懂时，和旁边的标准曲线叠在一起比。`,
  'price-cards': `话术卡片
顾客说“太贵了”，他想说的可能是：
| 他的意思 | 可以这样接 |
| 我没看出差别 | 我拿两件给您试一下 |
| 超出预算了 | 您打算花多少？我按这个数来配 |
| 别家更便宜 | 我们比一比包含哪些服务 |
| 想再想想 | 我把今天说的写给您带走 |
不说“不贵”，不说别家的坏话。`,
  'stock-chart': `一张图看懂库存周转
周转天数 = 平均库存 ÷ 每天用量
| 物料 | 库存 | 每天用量 | 天数 |
| 轴承 | 1,200 个 | 100 个 | 12 |
| 外壳 | 900 个 | 30 个 | 30 |
| 包装盒 | 4,000 个 | 800 个 | 5 |
- 天数长：少买一点，勤买一点。
- 天数短：看看会不会断货。`,
  'photo-notes': `创作手记
这张照片拍在交班前后。没有补光，也没有摆拍。
我在同一个位置站了三个晚上：第一晚只看，第二晚试光，第三晚才按快门。
拍完先给照片里的人看，他点了头，才交上来。`,
  'tool-notes': `制作说明
## 材料
- 工位上的边角料和旧磁铁
- 螺丝四颗，胶垫一片
## 步骤
- 量好尺寸，切掉毛刺。
- 先摆放，再试用半天，最后固定。
- 请夜班的同事也用一次，再改一遍。
成本不到二十元，一小时可以做好。`,
  'forklift-poster': `叉车走这边
## 人走绿线，车走黄线
- 路口停一停
- 看见司机的眼睛再走
- 货叉下面不站人
慢三秒，大家都回家。`,
  'door-drawing': `库门改造图纸
| 尺寸 | 改造前 | 改造后 |
| 宽 | 2,400 毫米 | 3,000 毫米 |
| 高 | 2,600 毫米 | 3,000 毫米 |
| 门槛 | 40 毫米 | 与地面齐平 |
- 两侧加防撞柱，距门框 150 毫米。
- 快速卷帘，红外感应，断电可以手拉。
- 施工两天，请走三号库门。`,
  'teaching-list': `内训师备课清单
## 一周以前
- 学员是谁？他们明天就要用的是什么？
- 一堂课只留三个要点。
- 每个要点配一个自己的例子。
## 前一天
- 试讲一遍，计时。
- 检查投影、话筒、白板笔。
## 上课时
- 每十五分钟让学员动一次手。
- 最后五分钟，请他们写下第一步。`,
  'teaching-preview': `内训师备课清单（试读）
## 一周以前
- 学员是谁？他们明天就要用的是什么？
- 一堂课只留三个要点。
订阅专栏后，可以读到课前一天和课堂上的部分。`,
  'defect-chart': `缺陷柏拉图
| 缺陷 | 件数 | 累计 |
| 划伤 | 46 | 46% |
| 尺寸超差 | 27 | 73% |
| 漏装 | 14 | 87% |
| 标签错误 | 8 | 95% |
| 其他 | 5 | 100% |
前两项占了七成多：先解决它们。`,
  'expert-rules': `内部专家管理办法
## 怎样成为专家
由所在中心推荐，人才发展部复核，聘期一年。
## 专家做什么
- 回答擅长话题里的提问
- 发布文章，参加评审
- 每年至少带一位新人
## 得到什么
高质量的回答和文章获得积分。连续三个月没有回答，聘任自动中止。`,
  'class-notes': `课堂记录表
| 时间 | 讲到哪里 | 我的问题 |
| 上午 | | |
| 下午 | | |
## 今天学到的三件事
1.
2.
3.
## 明天就能用的一件事`,
  'entry-form': `报名表
| 项目 | 填写 |
| 作品名称 | |
| 作者（最多三人） | |
| 部门 | |
| 联系电话 | |
| 用一句话介绍作品 | |
填好后上传到竞赛页面。`,
}

/** An A5 page, in points. */
const page = { width: 420, height: 595, margin: 40 }
/**
 * The width left for text between the side margins: 420 - 2 * 40 = 340 points.
 */
const column = page.width - 2 * page.margin
/**
 * Each value must be written as # and six hex digits, because colour cuts it at fixed positions.
 */
const ink = { text: '#2c3550', title: '#2a5cc0', accent: '#ffb84d', line: '#cfd6e1', head: '#e6effe' }

/**
 * Estimates a width in points: characters below U+2000 count as half the size, others as the full
 * size. At size 10, "A.020" is 25 points wide and "年假" is 20. The halves and wholes mirror the 500
 * and 1000 in the font's /W and /DW entries, so change them together.
 */
const widthOf = (text, size) =>
  [...text].reduce((sum, letter) => sum + (letter < '\u2000' ? 0.5 : 1), 0) * size
/** Lines that fit; no line begins with a closing mark. */
function wrap(text, size, width) {
  // Starting with one empty line means empty text still gives one line, which keeps a blank table
  // row at full height. The pattern below takes a run of ASCII characters with its trailing space
  // as one piece, so a word or number is never split, and takes other characters one by one. The
  // trailing space is left out of the measurement. A closing mark stays on its line even when that
  // makes the line slightly too wide.
  const lines = ['']
  for (const letter of text.match(/[!-~]+ ?|[^!-~]/g) ?? [])
    if (widthOf(lines.at(-1) + letter.trimEnd(), size) > width && !/[，。、；：？！）”%]/.test(letter))
      lines.push(letter)
    else lines[lines.length - 1] += letter
  return lines
}

/**
 * PDF wants red, green and blue as fractions from 0 to 1: "#2a5cc0" becomes "0.165 0.361 0.753".
 */
const colour = hex => [1, 3, 5].map(at => (parseInt(hex.slice(at, at + 2), 16) / 255).toFixed(3)).join(' ')
/**
 * The font's encoding reads big-endian UTF-16, while Node writes little-endian, hence the byte
 * swap: "员" (U+5458) must come out as 5458, not 5854. Hex also keeps brackets and backslashes in a
 * text from being read as PDF syntax.
 */
const hexOf = text => Buffer.from(text, 'utf16le').swap16().toString('hex')
/**
 * Here x and y mark the start of the baseline, with y counted from the bottom of the page. The
 * colour is set with every piece of text, so nothing carries over from whatever was drawn before.
 */
const write = (text, x, y, size, fill = ink.text) =>
  `${colour(fill)} rg BT /F ${size} Tf ${x.toFixed(1)} ${y.toFixed(1)} Td <${hexOf(text)}> Tj ET`
/**
 * A filled rectangle whose x and y are its lower left corner. Rules and dividers use it too, as
 * boxes 0.5 points thin.
 */
const box = (x, y, width, height, fill) =>
  `${colour(fill)} rg ${[x, y, width, height].map(one => one.toFixed(1)).join(' ')} re f`

/** What the printer draws on one page. */
function draw(lines, title) {
  // Commands are painted in the order they are pushed, later ones on top, so a background has to
  // be pushed before its text.
  const drawn = []
  let y = page.height - page.margin
  // Draws wrapped text and leaves y on the last baseline. The indent is taken off the wrapping
  // width as well, so indented lines end at the same right margin. An absent fill falls through to
  // the default of write.
  const paragraph = (text, { size = 11, indent = 0, fill, mark } = {}) => {
    for (const [at, line] of wrap(text, size, column - indent).entries()) {
      // Moves down before drawing, since y is a baseline and the letters rise above it. At size 11
      // the step is 18.15 points.
      y -= size * 1.65
      // Only the first line of a point gets the square; the lines that follow are indented without
      // one.
      if (mark && !at) drawn.push(box(page.margin + 3, y + size * 0.25, 4, 4, ink.accent))
      drawn.push(write(line, page.margin + indent, y, size, fill))
    }
  }
  // Draws consecutive rows as one table. The first row fixes the number of columns, so no later
  // row should have more cells than it; a row with fewer is accepted.
  function table(rows) {
    // The widest cell of each column, measured in full-width letters and held between 3 and 14.
    // The lower limit leaves room to write in empty columns, and the upper one stops a long
    // sentence from squeezing its neighbours.
    const longest = rows[0].map((_, at) =>
      Math.min(14, Math.max(3, ...rows.map(row => widthOf(row[at] ?? '', 1)))),
    )
    // Points per letter of width, so that the columns together fill the page. In the annual leave
    // table both columns measure 4, giving 340 / 8 = 42.5 and two columns of 170 points.
    const share = column / longest.reduce((sum, one) => sum + one, 0)
    y -= 8
    for (const [place, row] of rows.entries()) {
      // The 10 points taken off are 5 of padding on each side, matching the x + 5 where the cell
      // text starts.
      const texts = row.map((text, at) => wrap(text, 10, longest[at] * share - 10))
      // The cell with the most lines sets the height of the whole row: 22 points for one line, 37
      // for two.
      const height = Math.max(...texts.map(({ length }) => length)) * 15 + 7
      // Only the first row is shaded, and before its text is pushed, or the shading would cover
      // the words.
      if (!place) drawn.push(box(page.margin, y - height, column, height, ink.head))
      let x = page.margin
      for (const [at, cell] of texts.entries()) {
        cell.forEach((line, number) => drawn.push(write(line, x + 5, y - 14 - number * 15, 10)))
        // The divider stands at the left edge of a column, so the first column has none. It has to
        // be drawn before x moves on to the next column.
        if (at) drawn.push(box(x, y - height, 0.5, height, ink.line))
        x += longest[at] * share
      }
      // Until here y was the top edge of the row; now it becomes the bottom edge, where the rule
      // goes and the next row begins.
      y -= height
      drawn.push(box(page.margin, y, column, 0.5, ink.line))
    }
    y -= 4
  }

  // Later pages come without a title and start directly with their lines.
  if (title) {
    paragraph(title, { size: 20, fill: ink.title })
    drawn.push(box(page.margin, y - 12, column, 2, ink.accent))
    y -= 16
  }
  // Rows wait here until the table is complete, because column widths depend on every row.
  let rows = []
  for (const [at, line] of lines.entries()) {
    if (line.startsWith('|')) {
      // Cutting at the outer bars first avoids an empty cell at each end: "| 人 | | |" gives "人"
      // and two empty cells.
      rows.push(
        line
          .slice(1, line.lastIndexOf('|'))
          .split('|')
          .map(cell => cell.trim()),
      )
      // Looks one line ahead and draws once the next line is not a row. The optional chaining
      // covers a table that ends the page, which would otherwise never be drawn.
      if (lines[at + 1]?.startsWith('|')) continue
      table(rows)
      rows = []
    } else if (line.startsWith('## ')) {
      // Extra space above a heading, to set it apart from the part before.
      y -= 7
      paragraph(line.slice(3), { size: 13, fill: ink.title })
    } else if (line.startsWith('- ')) paragraph(line.slice(2), { indent: 14, mark: true })
    else paragraph(line)
  }
  // Text may run into the bottom margin, but not below 20 points. Since the papers are built
  // during import, one page that is too long makes the import of this module fail, so shorten the
  // text or add a "---".
  if (y < page.margin / 2) throw new Error(`"${title ?? lines[0]}" is longer than its page`)
  return drawn.join('\n')
}

/** A document without fonts of its own: every reader has one for Chinese. */
function pdf(title, pages) {
  // The number of the first page object. Objects are numbered by their position in the list below,
  // and five fixed ones come first; adding another there means raising this and checking the
  // references written as "2 0 R" to "5 0 R".
  const first = 6
  // Each page takes two numbers, itself and its content, so three pages are 6, 8 and 10, with
  // contents 7, 9 and 11 and the title information last at 12.
  const kids = pages.map((_, at) => `${first + at * 2} 0 R`)
  const objects = [
    '<</Type/Catalog/Pages 2 0 R/Lang(zh-CN)>>',
    `<</Type/Pages/Kids[${kids.join(' ')}]/Count ${pages.length}/MediaBox[0 0 ${page.width} ${page.height}]/Resources<</Font<</F 3 0 R>>>>>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STHeiti-Regular/Encoding/UniGB-UTF16-H/DescendantFonts[4 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STHeiti-Regular/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>/DW 1000/W[1 95 500]/FontDescriptor 5 0 R>>',
    '<</Type/FontDescriptor/FontName/STHeiti-Regular/Flags 4/FontBBox[0 -200 1000 900]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 700/StemV 80>>',
    ...pages.flatMap((drawn, at) => {
      // The zlib format is what /FlateDecode expects. Turning the bytes into latin1 text keeps one
      // character per byte, so /Length and the offsets below stay correct.
      const packed = deflateSync(drawn, { level: 9 })
      return [
        `<</Type/Page/Parent 2 0 R/Contents ${first + at * 2 + 1} 0 R>>`,
        `<</Length ${packed.length}/Filter/FlateDecode>>stream\n${packed.toString('latin1')}\nendstream`,
      ]
    }),
    `<</Title<feff${hexOf(title)}>>>`,
  ]
  // The four characters above 127 tell other programs that the file is binary. Everything is
  // collected as a latin1 string, in which length equals the number of bytes.
  let file = '%PDF-1.5\n%\xe2\xe3\xcf\xd3\n'
  const places = objects.map((content, at) => {
    // Taken before the object is appended, because the cross-reference table needs the offset
    // where the object begins.
    const place = file.length
    file += `${at + 1} 0 obj${content}endobj\n`
    return place
  })
  // A cross-reference entry must be exactly 20 bytes, so the padding and the space before the line
  // break have to stay.
  const table = places.map(place => `${String(place).padStart(10, '0')} 00000 n \n`).join('')
  // file.length is read before this text is appended, so it is the offset of "xref" itself, as
  // startxref requires. Size is one more than the number of objects because entry 0 counts too.
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table}trailer<</Size ${objects.length + 1}/Root 1 0 R/Info ${objects.length} 0 R>>\nstartxref\n${file.length}\n%%EOF\n`
  // Must be latin1 again: UTF-8 would turn each byte above 127 into two, damaging the compressed
  // pages and shifting the offsets.
  return Buffer.from(file, 'latin1')
}

/** Each paper by the name of its file. */
export const papers = Object.fromEntries(
  Object.entries(texts).map(([name, text]) => {
    // The title is taken off here because it serves twice, as the heading of the first page and in
    // the document's information.
    const [title, ...lines] = text.split('\n')
    // A new page needs "---" alone on its line, with text before and after it. A text without one
    // becomes a single page.
    const pages = lines.join('\n').split('\n---\n')
    return [
      name,
      pdf(
        title,
        pages.map((part, at) => draw(part.split('\n'), at ? undefined : title)),
      ),
    ]
  }),
)
