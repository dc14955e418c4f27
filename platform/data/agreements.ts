/**
 * Holds the wording of three agreements, keyed by a page's file name including `.html`, so that a
 * reader picks the page first, then `zh` or `en`, and gets a title with its sections. The record
 * is keyed by plain strings, so the compiler does not notice a misspelt file name. Within this
 * module the interface hides the browser's global type of the same name. The entries are constants
 * shared by whoever imports them, so a change made at run time would show everywhere.
 */
interface Document {
  title: string
  /**
   * Pairs in reading order, heading first, both plain text without markup. The two languages of an
   * agreement hold the same sections in the same order, four, four and two of them; the compiler
   * does not check this, so add, move or drop a section in both.
   */
  sections: [heading: string, text: string][]
}

/** The site's own agreements, in Chinese and in English. */
export const agreements: Record<string, { zh: Document; en: Document }> = {
  'user-agreement.html': {
    zh: {
      title: '用户协议',
      sections: [
        ['账号', '账号由您所在的企业开通，仅供本人使用。请妥善保管密码，发现异常时及时联系管理员。'],
        [
          '学习内容',
          '课程、考试和知识文档的权利归企业或原作者所有，可用于个人学习，未经许可请勿传播或用于商业用途。',
        ],
        ['社区', '提问、评论和文章由发布者负责。违反法律法规或企业制度的内容会被删除。'],
        ['服务变更', '功能可能随版本更新调整。重要变更会在应用内提前告知。'],
      ],
    },
    en: {
      title: 'User agreement',
      sections: [
        [
          'Account',
          'Your company opens the account for you alone. Keep the password to yourself and tell the administrator when something looks wrong.',
        ],
        [
          'Learning material',
          'Courses, exams and documents belong to the company or their authors. Use them to learn; do not pass them on or sell them.',
        ],
        [
          'Community',
          'Members answer for what they post. Posts that break the law or company rules are removed.',
        ],
        ['Changes', 'Features may change with new versions. Important changes are announced in the app.'],
      ],
    },
  },
  'user-privacy.html': {
    zh: {
      title: '隐私政策',
      sections: [
        ['收集的信息', '姓名、账号、手机号、所属部门，以及学习、考试和签到记录。'],
        ['使用目的', '用于提供学习服务、记录学习成果，以及由企业进行培训管理。'],
        ['设备权限', '相机、麦克风和相册仅在扫码、拍照或上传时使用，可随时在系统设置中关闭。'],
        ['您的权利', '可在个人中心查看和修改资料；如需删除账号，请联系管理员。'],
      ],
    },
    en: {
      title: 'Privacy policy',
      sections: [
        [
          'What is kept',
          'Name, account, phone number and department, and your study, exam and attendance records.',
        ],
        ['What for', 'To offer the courses, record what you achieved and let the company plan its training.'],
        [
          'Device permissions',
          'Camera, microphone and photos are used only while you scan, take a picture or upload. You can switch them off in the system settings.',
        ],
        [
          'Your rights',
          'See and change your data in your profile. To delete the account, ask the administrator.',
        ],
      ],
    },
  },
  'pay-agreement.html': {
    zh: {
      title: '支付协议',
      sections: [
        ['购买', '付费内容以学币结算，购买后即可学习，有效期以商品页说明为准。'],
        ['退款', '尚未学习的内容可在七日内申请退款，审核通过后原路退回。'],
      ],
    },
    en: {
      title: 'Payment agreement',
      sections: [
        ['Buying', 'Paid content is bought with coins and opens at once, for the time that its page names.'],
        [
          'Refunds',
          'Within seven days you can ask for a refund of content that you have not begun. The coins come back once it is approved.',
        ],
      ],
    },
  },
}
