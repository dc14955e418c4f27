/** The same for the ledger of loans and for orders. */
export const ledgerTexts = `
借阅台账|Loan ledger|Registre des prêts|Registro de préstamos|Журнал выдачи|سجل الإعارة
书架|Shelves|Rayons|Estantes|Полки|الرفوف
书名|Title|Titre|Título|Название|العنوان
作者|Author|Auteur|Autor|Автор|المؤلف
分类|Subject|Thème|Tema|Раздел|التصنيف
读者|Reader|Lecteur|Lector|Читатель|القارئ
姓名|Name|Nom|Nombre|Имя|الاسم
电话|Phone|Téléphone|Teléfono|Телефон|الهاتف
位置|Place|Emplacement|Lugar|Место|المكان
借出日期|Lent on|Prêté le|Prestado el|Выдано|تاريخ الإعارة
应还日期|Due on|À rendre le|Devolver el|Срок возврата|تاريخ الاستحقاق
状态|State|État|Estado|Состояние|الحالة
借出|Lent|Prêté|Prestado|На руках|مُعار
逾期|Overdue|En retard|Vencido|Просрочено|متأخر
已归还|Returned|Rendu|Devuelto|Возвращено|أُعيد
逾期天数|Days overdue|Jours de retard|Días de retraso|Дней просрочки|أيام التأخير
提醒日期|Reminded on|Rappelé le|Avisado el|Напоминание|تاريخ التذكير
提醒|Remind|Rappeler|Avisar|Напомнить|تذكير
批量提醒|Remind all|Rappeler tous|Avisar a todos|Напомнить всем|تذكير الجميع
已提醒读者|The readers have been reminded|Les lecteurs ont été prévenus|Se ha avisado a los lectores|Читателям отправлено напоминание|تم تذكير القراء
只有图书管理员可以这样做|Only the keepers of the corner may do that|Seuls les responsables du coin lecture peuvent le faire|Solo pueden hacerlo los encargados|Это могут делать только хранители уголка|هذا متاح لأمناء الركن فقط
所选的借阅中有已归还的，请重新选择|Some of these books are back already. Please select again|Certains de ces livres sont déjà rendus. Choisissez à nouveau|Algunos libros ya se han devuelto. Elige de nuevo|Некоторые книги уже возвращены. Выберите снова|بعض هذه الكتب أُعيد بالفعل. اختر من جديد
没有找到这个位置|This place does not exist|Cet emplacement n’existe pas|Este lugar no existe|Такого места нет|هذا المكان غير موجود
这个区域正在整理，暂时不能放入|This area is being tidied and takes nothing now|Cette zone est en cours de rangement|Esta zona se está ordenando|Здесь идёт уборка, пока ничего не принимаем|هذه المنطقة قيد الترتيب ولا تستقبل شيئًا الآن
不能移动到自己的下级|A place cannot move into itself|Un emplacement ne peut pas aller en lui-même|Un lugar no puede ir dentro de sí mismo|Место нельзя переместить в само себя|لا يمكن نقل المكان إلى داخله
购书单|Book order|Commande de livres|Pedido de libros|Заказ книг|طلب الكتب
想买的书|Books to buy|Livres à acheter|Libros por comprar|Новые книги|كتب للشراء
增购馆内的书|More copies|Exemplaires en plus|Más ejemplares|Дополнительные экземпляры|نسخ إضافية
选择书目|Choose titles|Choisir des titres|Elegir títulos|Выбрать книги|اختيار الكتب
加入购书单|Add to the order|Ajouter à la commande|Añadir al pedido|Добавить в заказ|إضافة إلى الطلب
提交购书单|Send the order|Envoyer la commande|Enviar el pedido|Отправить заказ|إرسال الطلب
购书单已提交|The order has been sent|La commande est envoyée|Se ha enviado el pedido|Заказ отправлен|أُرسل الطلب
册数|Copies|Exemplaires|Ejemplares|Экземпляры|النسخ
金额（元）|Amount (yuan)|Montant (yuans)|Importe (yuanes)|Сумма (юани)|المبلغ (يوان)
需要日期|Needed by|Nécessaire le|Se necesita el|Нужно к|مطلوب بحلول
每张购书单最多 50 行|An order has 50 lines at most|Une commande compte 50 lignes au plus|Un pedido tiene 50 líneas como máximo|В заказе не больше 50 строк|الطلب 50 سطرًا كحد أقصى
请填写书名|Enter the title|Indiquez le titre|Escribe el título|Укажите название|أدخل العنوان
书名最多 60 个字|A title has 60 characters at most|Un titre compte 60 caractères au plus|Un título tiene 60 caracteres como máximo|Не больше 60 знаков|العنوان 60 حرفًا كحد أقصى
请填写册数|Enter the number of copies|Indiquez le nombre d’exemplaires|Escribe cuántos ejemplares|Укажите число экземпляров|أدخل عدد النسخ
册数应为 1 到 999 的整数|Copies: a whole number from 1 to 999|Exemplaires : un nombre entier de 1 à 999|Ejemplares: un número entero de 1 a 999|Экземпляры: целое число от 1 до 999|النسخ: عدد صحيح من 1 إلى 999
请填写金额|Enter the amount|Indiquez le montant|Escribe el importe|Укажите сумму|أدخل المبلغ
金额应为数字，最多两位小数|The amount is a number with two decimals at most|Le montant est un nombre à deux décimales au plus|El importe es un número con dos decimales como máximo|Сумма — число, не больше двух знаков после запятой|المبلغ رقم بمنزلتين عشريتين كحد أقصى
请先填写要购买的书|Enter the books first|Indiquez d’abord les livres|Escribe antes los libros|Сначала укажите книги|أدخل الكتب أولًا
请填写每一行的书名和册数|Each line needs a title and copies|Chaque ligne a besoin d’un titre et d’un nombre|Cada línea necesita título y ejemplares|В каждой строке нужны название и число|كل سطر يحتاج عنوانًا وعددًا
请填写大于 0 的金额|The amount has to be more than 0|Le montant doit dépasser 0|El importe debe ser mayor que 0|Сумма должна быть больше 0|يجب أن يكون المبلغ أكبر من 0
请先选择借阅|Choose loans first|Choisissez d’abord des prêts|Elija antes los préstamos|Сначала выберите выдачи|اختر الإعارات أولاً
请填写每本书的册数|Each book needs a number of copies|Chaque livre a besoin d’un nombre|Cada libro necesita ejemplares|Укажите число для каждой книги|كل كتاب يحتاج عدد النسخ
共 {2,wishes,totalDataLength,行数} 行，{2,wishes,column-statistics,copies-statistics,copies-total,合计} 册，{2,wishes,column-statistics,amount-statistics,amount-total,合计} 元|{2,wishes,totalDataLength,行数} lines, {2,wishes,column-statistics,copies-statistics,copies-total,合计} copies, {2,wishes,column-statistics,amount-statistics,amount-total,合计} yuan|{2,wishes,totalDataLength,行数} lignes, {2,wishes,column-statistics,copies-statistics,copies-total,合计} exemplaires, {2,wishes,column-statistics,amount-statistics,amount-total,合计} yuans|{2,wishes,totalDataLength,行数} líneas, {2,wishes,column-statistics,copies-statistics,copies-total,合计} ejemplares, {2,wishes,column-statistics,amount-statistics,amount-total,合计} yuanes|Строк: {2,wishes,totalDataLength,行数}, экземпляров: {2,wishes,column-statistics,copies-statistics,copies-total,合计}, юаней: {2,wishes,column-statistics,amount-statistics,amount-total,合计}|الأسطر: {2,wishes,totalDataLength,行数}، النسخ: {2,wishes,column-statistics,copies-statistics,copies-total,合计}، اليوان: {2,wishes,column-statistics,amount-statistics,amount-total,合计}`
