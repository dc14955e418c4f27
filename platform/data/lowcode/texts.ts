/*
 * Turns tables of translations, written as lines of text, into the entries that the dictionary
 * starts with and into a lookup from Chinese words to keys. The lines of the four tables are split
 * into rows once at load, and both results number these rows in the same way, so the key that
 * keyOfText returns is also the key of an entry. The position of a line is thus its identity: new
 * lines belong at the end of the last table, because one put in earlier shifts the key and id of
 * all that follow.
 */
import type { DictEntry } from '../../../src/api/lowcode'
import { circleTexts } from './circleTexts'
import { hazardTexts } from './hazardTexts'
import { ledgerTexts } from './ledgerTexts'

/**
 * The dictionary of the book corner's pages: Chinese, then en, fr, es, ru and ar. Braces hold the values of the page, as
 * translators see them.
 */
const table = `
图书角|Book corner|Coin lecture|Rincón de lectura|Книжный уголок|ركن الكتب
我的借阅|My loans|Mes emprunts|Mis préstamos|Мои книги|كتبي المستعارة
借期 {3,days,天数} 天|For {3,days,天数} days|{3,days,天数} jours|{3,days,天数} días|На {3,days,天数} дн.|لمدة {3,days,天数} يومًا
可借 {3,available,数量} 册|{3,available,数量} copies to borrow|{3,available,数量} exemplaires disponibles|{3,available,数量} ejemplares disponibles|Доступно: {3,available,数量}|متاح للاستعارة: {3,available,数量}
全部|All|Tout|Todo|Все|الكل
管理|Management|Gestion|Gestión|Управление|الإدارة
技术|Technology|Technique|Técnica|Техника|التقنية
文学|Literature|Littérature|Literatura|Литература|الأدب
历史|History|Histoire|Historia|История|التاريخ
心理|Psychology|Psychologie|Psicología|Психология|علم النفس
生活|Everyday life|Vie pratique|Vida diaria|Жизнь|الحياة
剩 {5,left,剩余} 册|{5,left,剩余} left|Reste {5,left,剩余}|Quedan {5,left,剩余}|Осталось: {5,left,剩余}|بقي {5,left,剩余}
已借完|All out|Tout emprunté|Agotado|Все на руках|نفدت النسخ
借阅|Borrow|Emprunter|Pedir|Взять|استعارة
借阅成功，请按时归还|Borrowed. Please return it on time|Emprunté. Merci de le rendre à temps|Prestado. Devuélvelo a tiempo|Книга ваша. Верните её вовремя|تمت الاستعارة. يُرجى الإعادة في الموعد
多选|Select|Choisir|Elegir|Выбрать|تحديد
全选|Select all|Tout choisir|Elegir todo|Выбрать все|تحديد الكل
取消|Cancel|Annuler|Cancelar|Отмена|إلغاء
借阅所选|Borrow selected|Emprunter la sélection|Pedir los elegidos|Взять выбранные|استعارة المحدد
已选 {2,books,selectedDataLength,已选} 本|{2,books,selectedDataLength,已选} selected|{2,books,selectedDataLength,已选} choisis|{2,books,selectedDataLength,已选} elegidos|Выбрано: {2,books,selectedDataLength,已选}|المحدد: {2,books,selectedDataLength,已选}
打算借多久？|For how long?|Pour combien de temps ?|¿Por cuánto tiempo?|На какой срок?|لكم من الوقت؟
14 天|14 days|14 jours|14 días|14 дн.|14 يومًا
30 天|30 days|30 jours|30 días|30 дн.|30 يومًا
60 天|60 days|60 jours|60 días|60 дн.|60 يومًا
{5,due,日期} 前归还|Due by {5,due,日期}|À rendre avant le {5,due,日期}|Devolver antes del {5,due,日期}|Вернуть до {5,due,日期}|الإعادة قبل {5,due,日期}
续借|Extend|Prolonger|Prorrogar|Продлить|تمديد
归还|Return|Rendre|Devolver|Вернуть|إعادة
确定归还《{5,title,书名}》吗？|Return "{5,title,书名}"?|Rendre « {5,title,书名} » ?|¿Devolver «{5,title,书名}»?|Вернуть «{5,title,书名}»?|هل تريد إعادة «{5,title,书名}»؟
已续借 14 天|Extended by 14 days|Prolongé de 14 jours|Prorrogado 14 días|Продлено на 14 дн.|تم التمديد 14 يومًا
已归还，谢谢|Returned, thank you|Rendu, merci|Devuelto, gracias|Возвращено, спасибо|تمت الإعادة، شكرًا
向左滑动可以续借或归还|Swipe left to extend or return|Glissez vers la gauche pour prolonger ou rendre|Desliza a la izquierda para prorrogar o devolver|Смахните влево, чтобы продлить или вернуть|اسحب إلى اليسار للتمديد أو الإعادة
这本书刚刚借完了|The last copy has just gone|Le dernier exemplaire vient de partir|Se acaba de ir el último ejemplar|Последний экземпляр только что взяли|أُخذت آخر نسخة للتو
每人最多借 5 本|Five books at most|Cinq livres au plus|Cinco libros como máximo|Не больше пяти книг|خمسة كتب كحد أقصى
请先选择要借的书|Select the books first|Choisissez d’abord les livres|Elige primero los libros|Сначала выберите книги|حدّد الكتب أولًا
这本书已经续借过一次|It has been extended once already|Il a déjà été prolongé une fois|Ya se prorrogó una vez|Книга уже продлевалась|مُدِّد هذا الكتاب مرة من قبل
样式一览|All components|Tous les composants|Todos los componentes|Все компоненты|كل المكونات
图书|Book|Livre|Libro|Книга|الكتاب
导入书单|Import a list|Importer une liste|Importar una lista|Загрузить список|استيراد قائمة
导出|Export|Exporter|Exportar|Выгрузить|تصدير
任务队列|Task queue|Tâches en cours|Cola de tareas|Очередь задач|قائمة المهام
荐书|Suggest a book|Suggérer un livre|Sugerir un libro|Предложить книгу|اقتراح كتاب
想让图书角添置哪一类书？|What should the corner buy more of?|Quels livres faudrait-il acheter ?|¿Qué libros deberíamos comprar?|Каких книг нам не хватает?|أي الكتب ينبغي أن نشتريها؟
已选：{3,category,分类}|Chosen: {3,category,分类}|Choisi : {3,category,分类}|Elegido: {3,category,分类}|Выбрано: {3,category,分类}|المختار: {3,category,分类}
提交|Send|Envoyer|Enviar|Отправить|إرسال
刚刚打开了《{3,title,书名}》|You have just opened “{3,title,书名}”|Vous venez d’ouvrir « {3,title,书名} »|Acabas de abrir «{3,title,书名}»|Вы только что открыли «{3,title,书名}»|فتحتَ للتو «{3,title,书名}»
已提交，谢谢|Sent, thank you|Envoyé, merci|Enviado, gracias|Отправлено, спасибо|تم الإرسال، شكرًا
`
/**
 * In the order of the columns after the Chinese. The position here picks the text, so 'en' at 0
 * reads the second column of a line and 'ar' at 4 the sixth. Reordering this list without the
 * tables would file texts under the wrong language.
 */
const languages = ['en', 'fr', 'es', 'ru', 'ar']

/**
 * Trimming each table drops the line breaks next to its backticks, which would otherwise become
 * empty rows and use up numbers. Blank lines inside a table are not dropped. A bar always
 * separates columns and cannot be part of a text, and spaces beside it would stay in the text. A
 * column that is absent falls back to the Chinese when the entries are built, but one left empty
 * between two bars stays empty.
 */
const rows = [table, circleTexts, hazardTexts, ledgerTexts]
  .flatMap(texts => texts.trim().split('\n'))
  .map(line => line.split('|'))
/**
 * The whole Chinese column is the lookup key, braces included, so a page has to ask with exactly
 * the same text. If two lines have the same Chinese, the map keeps the later number, while both
 * still become entries. The number has to be formed as in firstEntries: row 0 is lkh.books.1
 * there, with the id 1863000000001000.
 */
const keys = new Map(rows.map(([zhCn], index) => [zhCn, `lkh.books.${index + 1}`]))

/** The dictionary's key for Chinese words; without one a text has no translation. */
export const keyOfText = (zhCn: string) => keys.get(zhCn) ?? ''

/** Nobody has translated these into Arabic yet. */
const withoutArabic = ['多选', '全选']

/** Texts of the parts "public", "errCode" and "flow" belong to no app. */
export interface StoredEntry extends DictEntry {
  /**
   * The entries built from the tables all carry 'books'.
   */
  appId: string
  /**
   * The entries built from the tables all carry 'page'. Of these, the ones for 多选 and 全选 have five
   * details instead of six, as their Arabic is left out.
   */
  tag: string
}

/** The dictionary as the company begins with it. */
export const firstEntries: StoredEntry[] = rows.map(([zhCn = '', ...texts], index) => ({
  id: `186300000000${1000 + index}`,
  key: `lkh.books.${index + 1}`,
  appId: 'books',
  tag: 'page',
  details: [
    { code: 'zh_cn', content: zhCn },
    ...languages.flatMap((code, at) =>
      code === 'ar' && withoutArabic.includes(zhCn) ? [] : { code, content: texts[at] ?? zhCn },
    ),
  ],
}))
