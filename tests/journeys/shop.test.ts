/*
 * Plays purchases, points orders, draws and coins through the pages and compares what a member
 * sees with the records in platform.data. Tests change these records directly, to move a price or
 * confirm an order, and read them afterwards to count orders and what was taken. Coins are kept in
 * hundredths there, so 5000 stands for 50 coins, while points are whole numbers. Several tests let
 * a request reach the platform, drop its answer and repeat the step, which may then count only
 * once. The tests that buy coursePage share openOffer, which ends with the offer open.
 */
import type { Page, Route } from '@playwright/test'
import { imall, myMall, orderApi } from '../../src/api/integral-mall'
import { lotteryAPI } from '../../src/api/lottery'
import { paymentAPI } from '../../src/api/payments'
import { expect, expectPicture, expectToast, test } from './fixture'

const coursePage = '/study/course/detail/course-05'

/** Taps a section that is locked until the course is paid for. */
async function openOffer(page: Page) {
  await page.getByText('正课').click()
  await page.getByRole('button', { name: /给出反馈的时机/ }).click()
  await expect(page.getByRole('dialog')).toContainText('9.9')
}

test('a member buys a course, once, and studies it', async ({ page, open, signIn, platform }) => {
  await signIn()
  const { shop, members } = platform.data
  const linxiao = members.where({ name: 'linxiao' })[0]!
  await open(coursePage)
  await openOffer(page)
  // Two quick taps must still make a single order; the empty rest of the query below proves it.
  await page.getByRole('button', { name: '立即购买' }).dblclick()
  await expect(page.getByText('应付 9.9 学币')).toBeVisible()
  // The address of this payment is kept, to be opened again after the order is paid.
  const payment = page.url()
  await page.getByRole('button', { name: '支付，稍后确认' }).click()

  // Only the platform knows what is paid: until it says so the course stays locked.
  await expect(page.getByText('正课')).toBeVisible()
  const [order, ...others] = shop.payOrders.where({ memberId: linxiao.id, goodsId: 'course-05' })
  expect(others).toEqual([])
  // The price of 9.9 coins is 990 hundredths, which leaves 4010. They are gone although the course
  // is still locked, so taking the coins and unlocking the course are two separate steps.
  expect(shop.coinsOf(linxiao)).toBe(5000 - 990)
  await open('/knowledge-pay/study-order')
  await expect(page.getByText('待付款')).toBeVisible()
  // This plays the platform's word that the money has arrived; from here on the same section has
  // to open its video.
  shop.confirm(order!)
  await open(coursePage)
  await page.getByText('正课').click()
  await page.getByRole('button', { name: /给出反馈的时机/ }).click()
  await expect(page.locator('video')).toBeAttached()

  // An address pays once.
  await page.goto(payment)
  // An address that differs only behind the # loads no new document, so the reload makes the
  // client start at the old payment.
  await page.reload()
  await expect(page.getByText('这笔支付已失效')).toBeVisible()
})

test('a class that costs something is paid for before it is joined', async ({ page, open, signIn }) => {
  await signIn()
  await open('/class/signup/class-05')
  await expect(page.getByText('29学币')).toBeVisible()
  // Looked for after the price has shown, since on a page that is still loading the button would
  // be missing anyway.
  await expect(page.getByRole('button', { name: '报名' })).toHaveCount(0)
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('button', { name: '确认支付' }).click()
  // Paying does not join the class by itself: it brings the button that was missing before, and
  // the tap on it joins.
  await page.getByRole('button', { name: '报名' }).click()
  await expect(page).toHaveURL(/classdetails\/class-05/)
})

test('in the phone app a course is paid for above the client; what is sent back brings the coins back', async ({
  page,
  open,
  signIn,
  inShell,
  platform,
}) => {
  await signIn()
  await inShell()
  const { shop, members } = platform.data
  const linxiao = members.where({ name: 'linxiao' })[0]!
  await open(coursePage)
  await openOffer(page)
  await page.getByRole('button', { name: '立即购买' }).click()
  // In the shell the payment page stands in a frame over the client, so its buttons are found
  // through the frame, while Close belongs to the page around it.
  const payment = page.frameLocator('iframe')
  await payment.getByRole('button', { name: '确认支付' }).click()
  await expect(payment.getByText('可以关闭此页面')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  // The platform's record is asked here, as closing the frame alone does not tell whether anything
  // was paid.
  expect(shop.hasBought(linxiao, 'course-05')).toBe(true)

  await open('/knowledge-pay/study-order')
  await page
    .getByRole('button', { name: /已完成/ })
    .first()
    .click()
  await page.getByRole('button', { name: '申请退款' }).click()
  await page.getByRole('textbox').fill('买错了课程')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('审核中')).toBeVisible()
  // The form post stands for the company's approval of the refund; until then the order is shown
  // as under review.
  await page.request.post(`${platform.origin}/demo/shop`, { form: { key: 'refund order-1' } })
  await open('/knowledge-pay/study-order')
  await expect(page.getByText('已退款')).toBeVisible()
  // The 990 hundredths that were taken are back, which gives the 5000 from before the purchase.
  expect(shop.coinsOf(linxiao)).toBe(5000)
})

test('an order whose answer was lost is sent again, and takes the points once', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  const { shop, members } = platform.data
  const linxiao = members.where({ name: 'linxiao' })[0]!
  // The number is copied now because linxiao is the platform's own record, whose points go down
  // with the order.
  const points = linxiao.points
  await open('/integral-mall/detail/goods-06')
  await page.getByRole('button', { name: '立即兑换' }).click()
  await page.getByRole('link', { name: '选择收货地址' }).click()
  await page.getByRole('button', { name: '新增收货地址' }).click()
  await page.getByLabel('收货人').fill('林晓舟')
  await page.getByLabel('手机号').fill('13800000001')
  await page.getByLabel('详细地址').fill('杭州市滨江区江南大道100号')
  // A reload in the middle of the form must not empty it: the save that follows works with what
  // was typed before.
  await page.reload()
  await page.getByRole('button', { name: '保存' }).click()
  await page.getByRole('button', { name: /林晓舟/ }).click()
  // The list of addresses has a row with the same name.
  await expect(page.getByLabel('备注')).toBeVisible()
  // What is changed in the chosen address goes along with the order.
  await page.getByRole('button', { name: /林晓舟/ }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByLabel('收货人').fill('林小舟')
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByRole('button', { name: '新增收货地址' })).toBeVisible()
  // Saving ends at the list of addresses, so one step back leads to the order, which has to show
  // the changed name.
  await page.goBack()
  await expect(page.getByText('林小舟')).toBeVisible()
  await page.getByLabel('备注').fill('工作日送达')

  // The same path with more behind it answers other questions.
  await page.route(
    `**/${orderApi.submitOrder}`,
    async route => {
      // The order page must say that it is sending while the request is on its way. After that the
      // platform handles the request in full, and the abort keeps its answer from the client.
      await expect(page.getByText('正在提交')).toBeVisible()
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )
  await page.getByRole('button', { name: '提交订单' }).click()
  await expectToast(page, /没有收到结果/)
  // The notes have to outlive the reload, and so does whatever lets the platform recognise the
  // second sending as the same order.
  await page.reload()
  await expect(page.getByLabel('备注')).toHaveValue('工作日送达')
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page.getByRole('heading', { name: '兑换成功' }).last()).toBeVisible()
  const orders = () => shop.mallOrders.where({ memberId: linxiao.id, goodsId: 'goods-06' })
  // An array matches here only at equal length, so a second order for the same goods would fail
  // this, too. The recipient is the changed name, not the one first saved.
  expect(orders()).toMatchObject([{ recipient: '林小舟', recipientAddress: '杭州市滨江区江南大道100号' }])
  // Two sendings take 120 points, not 240.
  expect(linxiao.points).toBe(points - 120)
  await open('/center/learner/points')
  await expect(page.getByText(`当前积分 ${points - 120}`)).toBeVisible()
  await expect(page.getByRole('article').first()).toContainText('积分商城兑换')

  // The company sends it; the member has it, and says how it is.
  await page.request.post(`${platform.origin}/demo/shop`, { form: { key: 'send mall-order-1' } })
  await open('/profile/mall-orders')
  await page.getByRole('button', { name: '确认收货' }).first().click()
  await page.getByRole('button', { name: '确定' }).click()
  // What the page reads first is lost; the review finds its goods all the same.
  await line.loseRequest(myMall.orderDetails)
  await page.getByRole('button', { name: '去评价' }).click()
  await page.getByRole('textbox').fill('杯子很结实')
  // The review arrives, and the end of the order does not: only that is left after a reload.
  await line.loseRequest(myMall.evaluationOrder)
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('评价已发布').first()).toBeVisible()
  await page.reload()
  // Only the closing step is offered now. Writing the review a second time would publish it twice.
  await page.getByRole('button', { name: '完成订单' }).click()
  await expectToast(page, '评价成功')
  // The query runs again here, so it reads the status after the order has been completed.
  expect(orders()[0]).toMatchObject({ status: 4 })
})

test('the notes of an order that was left are there again, whatever was chosen between them', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // Two addresses, the first of them the default, so that the order page has one to show and the
  // list has another to choose.
  for (const recipientAddress of ['旧街1号', '新街88号'])
    platform.data.shop.addresses.insert({
      memberId: 'member-01',
      recipient: '林晓舟',
      recipientNumber: '13800000001',
      recipientAddress,
      isDefault: recipientAddress === '旧街1号' ? 1 : 0,
    })
  await signIn()
  await open('/integral-mall/detail/goods-06')
  const order = page.getByRole('button', { name: '立即兑换' })
  const notes = page.getByLabel('备注')
  await order.click()
  await notes.fill('请放')
  // The first tap opens the list from the address shown on the order, the second one chooses the
  // other address and returns.
  await page.getByText('旧街1号').click()
  await page.getByText('新街88号').click()
  await expect(notes).toHaveValue('请放')
  // The text is changed after the address was chosen, so what comes back later has to be the
  // latest notes and not those kept during the choice.
  await notes.fill('请放前台')
  await page.goBack()
  await order.click()
  await expect(notes).toHaveValue('请放前台')
  // The tap waits for its text, so it also requires that this address is on the page again.
  await page.getByText('新街88号').click()
})

test('a pick-up whose answer was lost still says where, after a reload', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/integral-mall/order/goods-06')
  await page.getByRole('tab', { name: '自提' }).click()
  // A field bears its label until something is chosen and the chosen name afterwards. That is why
  // the area is found as 自提区域 first and as 杭州总部 later.
  const field = (name: string) => page.locator('.stations').getByRole('button', { name })
  await field('自提区域').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await field('自提点').click()
  await page.getByRole('dialog').last().getByRole('button', { name: '确定' }).click()
  // The area is opened again and confirmed unchanged, which must not clear the pick-up point that
  // was chosen for it.
  await field('杭州总部').click()
  await page.getByRole('dialog').first().getByRole('button', { name: '确定' }).click()
  const loseAnswer = async (route: Route) => {
    // The platform receives the order before the answer is dropped, so the second submit below
    // meets an order that exists already.
    await route.fetch()
    await route.abort()
  }
  await page.route(`**/${orderApi.submitOrder}`, loseAnswer, { times: 1 })
  await page.getByRole('button', { name: '提交订单' }).click()
  await expectToast(page, /没有收到结果/)
  await page.reload()
  for (const name of ['杭州总部', '一号楼前台']) await expect(field(name)).toBeVisible()
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page.getByRole('heading', { name: '兑换成功' }).last()).toBeVisible()
  // One element in the list means one order for two sendings, and it still names the chosen
  // station.
  expect(platform.data.shop.mallOrders.where({ goodsId: 'goods-06' })).toMatchObject([
    { stationId: 'station-1' },
  ])
})

test.describe('where the platform tells what a draw costs', () => {
  test.use({ extras: true })
  test('points are taken at a price that the member has seen, and goods go where the address leads by now', async ({
    page,
    open,
    signIn,
    platform,
  }) => {
    const { shop, knowledge, members } = platform.data
    const member = members.require('member-01')
    member.points = 5000
    // The inserted record is kept, because the test moves the address later by changing this very
    // object.
    const address = shop.addresses.insert({
      memberId: member.id,
      recipient: '林晓舟',
      recipientNumber: '13800000001',
      recipientAddress: '旧街1号',
      isDefault: 1,
    })
    await signIn()
    const goods = shop.goods.require('goods-06')
    await open('/integral-mall/detail/goods-06')
    await page.getByRole('button', { name: '立即兑换' }).click()
    // The page has to show the old address first. Changing the records earlier would let it read
    // the new ones at once, and nothing would have changed under the member's eyes.
    await expect(page.getByText('旧街1号')).toBeVisible()
    const submit = page.getByRole('button', { name: '提交订单' })
    goods.integral = 1200
    address.recipientAddress = '新街88号'
    // The first tap is answered with a notice instead of an order: the footer turns to 1200 and
    // the 5000 points stay untouched.
    await submit.click()
    await expectToast(page, '内容有变化，请确认后再试')
    await expect(page.locator('footer')).toContainText('1200')
    expect(member.points).toBe(5000)
    await submit.click()
    // The second tap accepts the price now shown, and 5000 less 1200 leaves 3800.
    await expect.poll(() => member.points).toBe(3800)
    expect(shop.mallOrders.where({ goodsId: 'goods-06' })).toMatchObject([{ recipientAddress: '新街88号' }])

    const [lottery] = shop.lotteries.all()
    // Without free chances each draw has to be paid for, which makes the button name its price.
    Object.assign(lottery!, { freeChances: 0, costIntegral: 20 })
    await open('/lottery/0/lottery-1')
    const draw = page.getByRole('button', { name: /抽奖/ })
    await expect(draw).toContainText('每次 20 积分')
    // The price goes from 20 to 500 behind the open page. The tap may only bring the new price to
    // the button, so the points remain at 3800.
    lottery!.costIntegral = 500
    await draw.click()
    await expect(draw).toContainText('每次 500 积分')
    expect(member.points).toBe(3800)

    await open('/knowledge/detail/document-27')
    const download = page.getByRole('button', { name: '下载' })
    await expect(download).toBeVisible()
    // The same rule for a download: its price changes after the button is there, and the question
    // must name the 120 points.
    knowledge.documents.require('document-27').integral = 120
    await download.click()
    await expect(page.getByRole('dialog')).toContainText('下载需要120积分')
  })
})

test('a draw whose answer was lost costs one chance, and the next tap shows its prize', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  const { lotteries, wins } = platform.data.shop
  // Whatever is drawn is the mug.
  const [lottery] = lotteries.all()
  for (const prize of lottery!.prizes) if (prize.order !== 3) prize.amount = 0
  await open('/lottery/0/lottery-1')
  const draw = page.getByRole('button', { name: /抽奖/ })
  // The chance is spent by this first tap, though the client never hears what was won.
  await line.loseAnswer(lotteryAPI.lottery)
  await draw.click()
  await page.getByRole('button', { name: '确定' }).click()
  // The wait is set up before the tap, since an answer that comes quickly would otherwise be
  // missed.
  const answered = page.waitForResponse(`**/${lotteryAPI.lottery}*`)
  await draw.click()
  await answered
  // The client is closed while the light still runs.
  await expect.poll(() => page.evaluate(() => Object.values(localStorage).join())).toContain('lottery-prize')
  // The prize is in the storage by now, so the client can show it after the reload without another
  // draw.
  await page.reload()
  const prize = page.getByRole('dialog').filter({ hasText: '柏岭纪念马克杯' })
  await expect(prize).toBeVisible()
  // Two taps have left one win, so the second was answered with the prize of the first.
  expect(wins.where({ memberId: 'member-01', prizeId: 'prize-3' })).toHaveLength(1)
  await prize.getByRole('button', { name: '兑奖' }).click()
  await page.getByRole('button', { name: '兑奖' }).click()
  // This member has no address yet, so the prize cannot be claimed before one is chosen.
  await expectToast(page, '请先选择收货地址')
})

test('orders, draws and coins show what a server sends of them', async ({ page, open, signIn, platform }) => {
  const { answerNext } = platform.data
  await signIn()
  // The answer holds just a few fields. The page has to leave out what is missing instead of
  // printing undefined or NaN.
  answerNext(myMall.orderDetails, {
    mallGoods: { id: 'goods-06', name: '保温杯' },
    mallOrder: { status: 1, expressType: 1, orderTime: Date.now() },
  })
  await open('/profile/mall-order/order-1')
  await expect(page.getByText('保温杯')).toBeVisible()
  await expect(page.getByText('快递配送')).toBeVisible()
  await expect(page.getByText(/undefined|NaN/)).toHaveCount(0)

  const trade = { tradeType: 7, txt: '安全必修课', tradeAmount: 1990 }
  answerNext(paymentAPI.coinTrades, { items: [trade], recordCount: 1 })
  await open('/knowledge-pay/coin-list')
  // 1990 hundredths are shown as 19.9. The character before the number must be neither plus nor
  // minus, as this type of trade gets no sign.
  await expect(page.getByRole('button', { name: /安全必修课/ })).toContainText(/[^-+]19\.9/)

  await open('/lottery/0/lottery-1')
  // The exact name rules out a price on the button: this server does not tell what a draw costs,
  // unlike the one with extras.
  await expect(page.getByRole('button', { name: '抽奖', exact: true })).toBeVisible()
})

test('a link to a lottery that is gone says so at home', async ({ page, open, signIn }) => {
  await signIn()
  await open('/lottery/0/gone')
  await expect(page.getByRole('dialog')).toContainText('内容不存在或已被删除')
  // The dialog must be readable at home, so the way there may not close it.
  await expect(page).toHaveURL(/#\/home/)
  await page.getByRole('dialog').getByRole('button').click()
  await expect(page.getByRole('button', { name: '我的', exact: true })).toBeVisible()
})

test('what proves a refund goes along with it', async ({ page, open, signIn, platform }) => {
  await signIn('wangyutong')
  await open('/knowledge-pay/study-order-detail/BL03-22')
  await page.getByRole('button', { name: '申请退款' }).click()
  await page.getByRole('textbox').fill('部门已经买过')
  await page.locator('input[type=file]').setInputFiles('platform/media/covers/course-01.webp')
  // The picture has to be there before the form is sent, or the refund could leave without it.
  await expectPicture(page.locator('.picture img'))
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('审核中')).toBeVisible()
  // An address in the record shows that the file was uploaded and not merely previewed.
  expect(platform.data.shop.payOrders.require('BL03-22').refund!.proofPicsUrl).toContain('http')
})

test('coins are sold at the rate of the company, and a code brings them once', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  // At this rate 50 yuan buy 57.5 coins, and with the 50 the member has already that makes 107.5.
  platform.data.rules.CURRENCY_RULE_CONFIG = { currencyName: '学币', exchangeRate: 1.15 }
  await signIn()
  await open('/knowledge-pay/my-coin')
  await page.getByText('57.5 学币').click()
  await page.getByRole('button', { name: '立即充值' }).click()
  await expect(page.getByText('应付 ￥50.00')).toBeVisible()
  await page.getByRole('button', { name: '确认支付' }).click()
  await expect(page.getByText('107.5')).toBeVisible()

  await page.getByText('兑换', { exact: true }).first().click()
  const code = page.getByPlaceholder('请输入兑换码')
  const exchange = page.getByRole('button', { name: '兑换', exact: true }).last()
  await code.fill('BL-HUANYING-XUEBI')
  await line.loseAnswer(paymentAPI.exchangeCoin)
  await exchange.click()
  await expectToast(page, /网络/)
  // The code has already been used up by the request whose answer was lost. Even so the repeated
  // taps must end in success, with 10 coins added once: 107.5 becomes 117.5.
  await exchange.dblclick()
  await expect(page.getByText('117.5')).toBeVisible()
  // Once the client has heard of the success, the same code counts as a new attempt and is
  // refused.
  await code.fill('BL-HUANYING-XUEBI')
  await exchange.click()
  await expectToast(page, '该兑换码已被使用')
})

test('a kept category of the mall makes room for another one', async ({ page, open, signIn, platform }) => {
  await signIn()
  const goods = platform.data.shop.goods.all()
  const firstOf = (categoryId: string) =>
    page.getByText(goods.find(one => one.categoryId === categoryId)!.name).first()
  // Moving by the router keeps the client running, and with it the list it has kept. The path is
  // passed as an argument because the function runs in the browser and sees no variables of the
  // test.
  const goTo = (path: string) => page.evaluate(to => void window.lkhVue.$router.push(to), path)
  await open('/integral-mall/list/goods-category-1/first')
  await expect(firstOf('goods-category-1')).toBeVisible()
  await goTo('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await goTo('/integral-mall/list/goods-category-2/second')
  await expect(page.getByRole('heading', { name: 'second' })).toBeVisible()
  // The new goods are awaited before the old ones are counted, as a list that is still empty would
  // pass the count for the wrong reason.
  await expect(firstOf('goods-category-2')).toBeVisible()
  await expect(firstOf('goods-category-1')).toHaveCount(0)
})

test('an empty category and goods without a picture leave everything else of the mall', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  const [goods] = platform.data.shop.goods.all()
  // The first category lacks the list of goods altogether, which is harder on the page than an
  // empty list.
  const categories = [{ categoryName: '暂无商品' }, { categoryName: '办公', mallGoods: [goods!] }]
  platform.data.answerNext(imall.aggregateList, categories)
  await open('/integral-mall/index')
  await expect(page.getByRole('heading', { name: '暂无商品' })).toBeVisible()
  await expect(page.getByRole('heading', { name: '办公' })).toBeVisible()

  const order = {
    id: 'order-1',
    mallGoods: { id: goods!.id, name: goods!.name },
    goodsIntegral: 320,
    goodsCount: 1,
    itemIntegral: 320,
    mallOrder: { status: 2, expressType: 1, orderTime: 1 },
    sureflag: 1,
  } as const
  platform.data.answerNext(myMall.myOrderList, { items: [order], recordCount: 1 })
  await open('/profile/mall-orders')
  await expect(page.getByText(goods!.name)).toBeVisible()
  await expect(page.getByText('320').first()).toBeVisible()
})
