import type { PersonField } from '../../src/api/personEdit'
import { agreementRule } from './account/agreements'
import { studyRules } from './study/rules'

const personFields: PersonField[] = [
  'head',
  'name',
  'account',
  'sex',
  'phoneNumber',
  'email',
  'organization',
  'majoyPosition',
  'job',
  'politicalization',
  'credentials',
  'credentialsNumber',
  'summary',
]
const fieldSwitches = (off: PersonField[]) =>
  Object.fromEntries(personFields.map(field => [field, !off.includes(field)]))

/** The company's rule records: an administrator's settings, each under its key. Areas add their own. */
export const rules: Record<string, unknown> = {
  /** 1: the platform is being looked after, and answers nothing else. */
  SERVICING: 0,
  /** What the personal tab shows; 0 stands for the study tasks. */
  APP_USER_CENTER_CONFIG: { cn: [{ id: 0, isShow: true }] },
  LOGIN_PAGE_CONFIG: {
    style: 'style-1',
    switch: true,
    switch2: true,
    mobileValue: 1,
    accountValue: 1,
    weChatLogin: 0,
    enterpriseWeChatLogin: 1,
    faceValue: 1,
    thirdOauth: '1',
  },
  APP_CONFIG_MSG: {
    logo: 'media/brand/logo.svg',
    logoPath: 'media/brand/logo.svg',
    backgroundPath: 'media/brand/login.webp',
    msgOne: '柏岭网络学院',
    msgTwo: '柏岭科技人才发展中心',
    msgThree: '服务热线:400-820-0000',
  },
  ACCOUNT_LOGIN_CAPTCHA: 0,
  REGISTER_CONFIG: { user_register: 1, audit_register: 0 },
  SETTING_LANGUAGE: { switchLanguage: 1 },
  AGREEMENT_RULE: agreementRule,
  WEBSITE_HOST: 'https://learn.bailing.example',
  /** What the company calls its coins, and how many one yuan buys. */
  CURRENCY_RULE_CONFIG: { currencyName: '学币', exchangeRate: 10 },
  PSW_FORCE_UPDATE: { pswLevelRequired: 2 },
  /** Which personal fields members see and may change. */
  PERSONAL_INFORMATION_CONFIGURATION: {
    item: {
      perInformation: {
        displayObj: fieldSwitches([]),
        editObj: fieldSwitches(['name']),
      },
    },
  },
  /** `modules`: 1 course comments, 7 Q&A posts. */
  COMMENT_MUTING: { open: 0, modules: [1], showHistory: 1 },
  /** 1: comments and replies wait for an administrator, who finds them at /demo/comments. */
  COMMENT_REVIEW: 0,
  SHARE_CONFIG: { switchOpen: 1, weChatFriend: 1, weChat: 1, qq: 1, blog: 1, ask: 1 },
  REWARD_RULE_CONFIG: {
    askSwitch: '1',
    /** Sharers of the community may be rewarded: with coins where content costs something, else with points. */
    shareSwitch: '1',
    currencyReward1: 100,
    currencyReward2: 500,
    currencyReward3: 1000,
    currencyRewardCustom: '1',
    currencyRewardText: '写得好，请喝杯茶',
    integralReward1: 5,
    integralReward2: 10,
    integralReward3: 20,
    integralRewardCustom: '1',
    integralRewardText: '写得好，送点积分',
  },
  /** Whether the knowledge community is open, and shows its circles. */
  KNOWLEDGE_OPERATION_CONFIG: { knowledgeOpenStatus: 1, knowledgeCircleShowSwitch: 1 },
  /** 1: an outside engine picks articles for each member. */
  KNOWLEDGE_RECOMMEND_ENGINE: 0,
  /** "1": members may apply for lives and manage them. */
  LIVE_ENTRANCE_SWITCH: { switchOpen: '1' },
  APP_HEADER_CONFIG: '0',
  PAGE_CHANGE_GREYED: 0,
  KNOWLEDGE_OPERATION_PAY_CONFIG: { paySwitch: '1' },
  /** Parts of the app that a company switches on with the number 1. */
  APP_FUNCTION_CONFIG: { courseDownload: 1 },
  /** Class pages are replaced by a page that the company configured. */
  paasTrainSwitch: false,
  /** 1: the quiz game in red. */
  GAME_THEME_CONFIG: 0,
  GAME_LEVEL_SETTINGS: [
    { exp: 0, name: '新手', pic: '' },
    { exp: 100, name: '能手', pic: '' },
    { exp: 300, name: '高手', pic: '' },
    { exp: 800, name: '答题王', pic: '' },
  ],
  ...studyRules,
}
