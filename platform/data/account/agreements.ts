/**
 * Holds the texts of three agreements per language, and derives from them a rule that tells where
 * each language's documents lie. `agreements` is keyed by language code, then by page name, and
 * each page is a title with heading and text pairs in reading order. `agreementRule` walks the
 * same language codes once, when the module loads, so a language added to the texts gets its rule
 * entry without another edit. The entry for `zh_cn` stays empty, though its texts are here like
 * the others.
 */
interface Document {
  title: string
  sections: [heading: string, text: string][]
}

/**
 * The page names serve both as keys of the texts and as the last part of the paths in the rule.
 * Because this is a `Record` over all three, a language that lacks one of the documents does not
 * compile, and the rule can name three paths for a language without checking that the texts exist.
 * A fourth document needs its name here, its text in each language, and its own pair of flag and
 * path in the rule, which lists its fields by hand.
 */
type Agreements = Record<'user-agreement.html' | 'user-privacy.html' | 'pay-agreement.html', Document>

/** The company's agreements in every language of the client. */
export const agreements: Record<string, Agreements> = {
  zh_cn: {
    'user-agreement.html': {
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
    'user-privacy.html': {
      title: '隐私政策',
      sections: [
        ['收集的信息', '姓名、账号、手机号、所属部门，以及学习、考试和签到记录。'],
        ['使用目的', '用于提供学习服务、记录学习成果，以及由企业进行培训管理。'],
        ['设备权限', '相机、麦克风和相册仅在扫码、拍照或上传时使用，可随时在系统设置中关闭。'],
        ['您的权利', '可在个人中心查看和修改资料；如需删除账号，请联系管理员。'],
      ],
    },
    'pay-agreement.html': {
      title: '支付协议',
      sections: [
        ['购买', '付费内容以学币结算，购买后即可学习，有效期以商品页说明为准。'],
        ['退款', '尚未学习的内容可在七日内申请退款，审核通过后原路退回。'],
      ],
    },
  },
  en: {
    'user-agreement.html': {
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
    'user-privacy.html': {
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
    'pay-agreement.html': {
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
  fr: {
    'user-agreement.html': {
      title: 'Conditions d’utilisation',
      sections: [
        [
          'Compte',
          'Votre entreprise ouvre le compte pour vous seul. Gardez le mot de passe pour vous et prévenez l’administrateur si quelque chose vous semble anormal.',
        ],
        [
          'Contenus',
          'Les cours, examens et documents appartiennent à l’entreprise ou à leurs auteurs. Ils servent à apprendre : ne les diffusez pas et ne les vendez pas.',
        ],
        [
          'Communauté',
          'Chacun répond de ce qu’il publie. Ce qui enfreint la loi ou les règles de l’entreprise est supprimé.',
        ],
        [
          'Évolutions',
          'Les fonctions peuvent changer avec les versions. Les changements importants sont annoncés dans l’application.',
        ],
      ],
    },
    'user-privacy.html': {
      title: 'Politique de confidentialité',
      sections: [
        [
          'Données conservées',
          'Nom, compte, numéro de téléphone et service, ainsi que l’historique des cours, des examens et des présences.',
        ],
        [
          'Finalité',
          'Proposer les cours, garder la trace de vos acquis et permettre à l’entreprise d’organiser la formation.',
        ],
        [
          'Autorisations',
          'L’appareil photo, le micro et les photos ne servent que pour scanner, photographier ou importer. Vous pouvez les désactiver dans les réglages du système.',
        ],
        [
          'Vos droits',
          'Consultez et modifiez vos données dans votre profil. Pour supprimer le compte, adressez-vous à l’administrateur.',
        ],
      ],
    },
    'pay-agreement.html': {
      title: 'Conditions de paiement',
      sections: [
        [
          'Achat',
          'Les contenus payants s’achètent avec des pièces et s’ouvrent aussitôt, pour la durée indiquée sur leur page.',
        ],
        [
          'Remboursement',
          'Vous avez sept jours pour demander le remboursement d’un contenu que vous n’avez pas commencé. Les pièces sont rendues après accord.',
        ],
      ],
    },
  },
  ru: {
    'user-agreement.html': {
      title: 'Пользовательское соглашение',
      sections: [
        [
          'Аккаунт',
          'Компания открывает аккаунт лично для вас. Никому не сообщайте пароль и обратитесь к администратору, если заметите что-то необычное.',
        ],
        [
          'Учебные материалы',
          'Курсы, экзамены и документы принадлежат компании или их авторам. Пользуйтесь ими для учёбы, не передавайте и не продавайте их.',
        ],
        [
          'Сообщество',
          'Каждый отвечает за то, что публикует. Записи, нарушающие закон или правила компании, удаляются.',
        ],
        [
          'Изменения',
          'С новыми версиями функции могут меняться. О важных изменениях приложение сообщает заранее.',
        ],
      ],
    },
    'user-privacy.html': {
      title: 'Политика конфиденциальности',
      sections: [
        [
          'Какие данные хранятся',
          'Имя, аккаунт, номер телефона и отдел, а также записи об учёбе, экзаменах и посещении.',
        ],
        [
          'Для чего',
          'Чтобы предлагать курсы, сохранять ваши результаты и помогать компании планировать обучение.',
        ],
        [
          'Доступ к устройству',
          'Камера, микрофон и фото используются, только пока вы сканируете, снимаете или загружаете. Доступ можно отключить в настройках системы.',
        ],
        [
          'Ваши права',
          'Смотрите и меняйте свои данные в профиле. Чтобы удалить аккаунт, обратитесь к администратору.',
        ],
      ],
    },
    'pay-agreement.html': {
      title: 'Соглашение об оплате',
      sections: [
        [
          'Покупка',
          'Платные материалы покупаются за монеты и открываются сразу, на срок, указанный на их странице.',
        ],
        [
          'Возврат',
          'В течение семи дней можно вернуть материал, который вы не начали изучать. Монеты вернутся после одобрения.',
        ],
      ],
    },
  },
  es: {
    'user-agreement.html': {
      title: 'Acuerdo de usuario',
      sections: [
        [
          'Cuenta',
          'Su empresa abre la cuenta solo para usted. No comparta la contraseña y avise al administrador si nota algo extraño.',
        ],
        [
          'Material de estudio',
          'Los cursos, exámenes y documentos pertenecen a la empresa o a sus autores. Úselos para aprender; no los difunda ni los venda.',
        ],
        [
          'Comunidad',
          'Cada persona responde de lo que publica. Se elimina lo que infringe la ley o las normas de la empresa.',
        ],
        [
          'Cambios',
          'Las funciones pueden cambiar con nuevas versiones. Los cambios importantes se anuncian en la aplicación.',
        ],
      ],
    },
    'user-privacy.html': {
      title: 'Política de privacidad',
      sections: [
        [
          'Qué se guarda',
          'Nombre, cuenta, número de teléfono y departamento, y sus registros de estudio, exámenes y asistencia.',
        ],
        [
          'Para qué',
          'Para ofrecer los cursos, conservar lo que ha logrado y ayudar a la empresa a planificar la formación.',
        ],
        [
          'Permisos del dispositivo',
          'La cámara, el micrófono y las fotos solo se usan mientras escanea, hace una foto o sube archivos. Puede desactivarlos en los ajustes del sistema.',
        ],
        [
          'Sus derechos',
          'Consulte y cambie sus datos en su perfil. Para eliminar la cuenta, diríjase al administrador.',
        ],
      ],
    },
    'pay-agreement.html': {
      title: 'Acuerdo de pago',
      sections: [
        [
          'Compra',
          'El contenido de pago se compra con monedas y se abre enseguida, durante el tiempo que indica su página.',
        ],
        [
          'Reembolso',
          'Durante siete días puede pedir el reembolso de un contenido que no haya empezado. Las monedas se devuelven tras la aprobación.',
        ],
      ],
    },
  },
  ar: {
    'user-agreement.html': {
      title: 'اتفاقية المستخدم',
      sections: [
        [
          'الحساب',
          'تفتح مؤسستك الحساب لك وحدك. حافظ على كلمة المرور، وأبلغ المسؤول إذا لاحظت أمرًا غير معتاد.',
        ],
        [
          'المحتوى التعليمي',
          'الدورات والاختبارات والمستندات ملك للمؤسسة أو لأصحابها. استخدمها للتعلّم، ولا تنشرها ولا تبعها.',
        ],
        ['المجتمع', 'كل عضو مسؤول عمّا ينشره. يُحذف ما يخالف القانون أو قواعد المؤسسة.'],
        ['التغييرات', 'قد تتغير الميزات مع الإصدارات الجديدة. نعلن عن التغييرات المهمة داخل التطبيق.'],
      ],
    },
    'user-privacy.html': {
      title: 'سياسة الخصوصية',
      sections: [
        ['ما نحتفظ به', 'الاسم والحساب ورقم الهاتف والقسم، وسجلات الدراسة والاختبارات والحضور.'],
        ['الغرض', 'لتقديم الدورات وحفظ إنجازاتك ومساعدة المؤسسة على تخطيط التدريب.'],
        [
          'أذونات الجهاز',
          'لا تُستخدم الكاميرا والميكروفون والصور إلا أثناء المسح أو التصوير أو الرفع. يمكنك إيقافها من إعدادات النظام.',
        ],
        ['حقوقك', 'اطّلع على بياناتك وعدّلها في ملفك الشخصي. لحذف الحساب تواصل مع المسؤول.'],
      ],
    },
    'pay-agreement.html': {
      title: 'اتفاقية الدفع',
      sections: [
        ['الشراء', 'يُشترى المحتوى المدفوع بالعملات ويُفتح فورًا للمدة المذكورة في صفحته.'],
        ['الاسترداد', 'يمكنك خلال سبعة أيام طلب استرداد محتوى لم تبدأ به. تعود العملات بعد الموافقة.'],
      ],
    },
  },
}

/**
 * Builds the relative path of one document: `path('en', 'user-privacy.html')` gives
 * `default/en/user-privacy.html`, with no leading slash. The page is checked against the known
 * names at compile time, but the code is any string, so it should come from the keys of
 * `agreements`, as it does below. There each language except `zh_cn` gets three pairs, a flag of 1
 * and the path that belongs to it; `zh_cn` keeps its key with an empty object, so looking it up
 * still gives a record. This constant has to stand above `agreementRule`, which calls it while the
 * module loads.
 */
const path = (code: string, page: keyof Agreements) => `default/${code}/${page}`

/** The rule that names the documents of each language. Chinese members read those of the site itself. */
export const agreementRule = Object.fromEntries(
  Object.keys(agreements).map(code => [
    code,
    code === 'zh_cn'
      ? {}
      : {
          isAppUserCustom: 1,
          appUserCustomDataFilePath: path(code, 'user-agreement.html'),
          isAppPrivacyCustom: 1,
          appPrivacyCustomDataFilePath: path(code, 'user-privacy.html'),
          isAppPayCustom: 1,
          appPayCustomDataFilePath: path(code, 'pay-agreement.html'),
        },
  ]),
)
