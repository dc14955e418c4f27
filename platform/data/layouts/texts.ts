/**
 * Holds the wording of sub-sites and page centres as nested records: first the id of the site or
 * centre, then the language, then the key of the text. The outer ids match those of the records in
 * the layouts, as `branch-1` and `branch-1-en` do. A language may cover just some of the keys:
 * Chinese has a single entry for `branch-1`, while English and Arabic have the same twelve.
 */
type Texts = Record<string, string>

/**
 * One object serves both `branch-1` and `branch-1-en`, so a change here reaches both homes. The
 * keys for activities, documents and growth are also the `i18nKey` values of the workshop tabs in
 * the sites' layout; renaming one here without the other would leave that tab without its English
 * name.
 */
const workshopEnglish: Texts = {
  'site.workshop.news': 'Shop floor news',
  'site.workshop.week': 'Due this week',
  'site.workshop.newest': 'New courses',
  'site.workshop.hottest': 'Everyone is learning',
  'site.workshop.topics': 'Talk of the shop',
  'site.workshop.lecturers': 'Masters and apprentices',
  'site.workshop.picked': 'Picked for the shop',
  'site.workshop.paths': 'Where you can grow',
  'site.workshop.activities': 'Activities',
  'site.workshop.documents': 'Documents',
  'site.workshop.growth': 'Growth',
  'site.workshop.training': 'Training',
}

/** What administrators wrote for their sub-sites and page centres, in the languages that they know. */
export const siteTexts: Record<string, Record<string, Texts>> = {
  'branch-1': {
    zh_cn: { 'site.workshop.news': '车间早知道' },
    en: workshopEnglish,
    ar: {
      'site.workshop.news': 'أخبار الورشة',
      'site.workshop.week': 'مهام هذا الأسبوع',
      'site.workshop.newest': 'دورات جديدة',
      'site.workshop.hottest': 'الأكثر دراسة',
      'site.workshop.topics': 'حديث الورشة',
      'site.workshop.lecturers': 'المدربون',
      'site.workshop.picked': 'مختارات الورشة',
      'site.workshop.paths': 'مسارات النمو',
      'site.workshop.activities': 'الأنشطة',
      'site.workshop.documents': 'المستندات',
      'site.workshop.growth': 'النمو',
      'site.workshop.training': 'التدريب',
    },
  },
  'branch-1-en': { en: workshopEnglish },
  'center-company': {
    en: {
      'center.learning': 'My learning',
      'center.team': 'Team',
      'center.certificates': 'Certificates',
      'center.lives': 'My live classes',
      'center.newest': 'New courses',
      'center.paths': 'Where you can grow',
      'center.classes': 'Classes this week',
      'center.popular': 'Popular courses',
      'center.questions': 'Waiting for your answer',
      'center.teamCourses': 'What your team is learning',
      'center.teamDocuments': 'Documents your team uses',
    },
    ar: {
      'center.learning': 'تعلّمي',
      'center.team': 'الفريق',
      'center.certificates': 'الشهادات',
      'center.lives': 'بثوثي المباشرة',
      'center.newest': 'دورات جديدة',
      'center.paths': 'مسارات النمو',
      'center.classes': 'صفوف هذا الأسبوع',
      'center.popular': 'الدورات الأكثر رواجًا',
      'center.questions': 'أسئلة بانتظار إجابتك',
      'center.teamCourses': 'ما يتعلمه فريقك',
      'center.teamDocuments': 'مستندات يستخدمها فريقك',
    },
  },
}
