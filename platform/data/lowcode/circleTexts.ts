/** The words of the reading circles, as `texts.ts` has them. */
export const circleTexts = `
读书会|Reading circles|Cercles de lecture|Círculos de lectura|Читательские кружки|حلقات القراءة
新书|New books|Nouveautés|Novedades|Новинки|كتب جديدة
正在进行|Under way|En cours|En marcha|Идут сейчас|الجارية الآن
登记读书会|Register a circle|Inscrire un cercle|Registrar un círculo|Новый кружок|تسجيل حلقة
修改|Change|Modifier|Cambiar|Изменить|تعديل
读书会已登记|The circle is registered|Le cercle est inscrit|El círculo está registrado|Кружок записан|تم تسجيل الحلقة
上一步|Back|Précédent|Anterior|Назад|السابق
下一步|Next|Suivant|Siguiente|Далее|التالي
选书|Book|Livre|Libro|Книга|الكتاب
时间|Days|Dates|Fechas|Дни|المواعيد
计划|Plan|Programme|Plan|План|الخطة
编号|Number|Numéro|Número|Номер|الرقم
读书会名称|Name of the circle|Nom du cercle|Nombre del círculo|Название кружка|اسم الحلقة
请填写读书会名称|Give the circle a name|Donnez un nom au cercle|Ponle un nombre al círculo|Назовите кружок|سمِّ الحلقة
至少 2 个字|At least 2 characters|Au moins 2 caractères|Al menos 2 caracteres|Не меньше 2 знаков|حرفان على الأقل
最多 20 个字|20 characters at most|20 caractères au plus|20 caracteres como máximo|Не больше 20 знаков|20 حرفًا كحد أقصى
需要几册|Copies needed|Exemplaires nécessaires|Ejemplares necesarios|Сколько экземпляров|عدد النسخ المطلوبة
请填写需要的册数|Say how many copies you need|Indiquez le nombre d’exemplaires|Indica cuántos ejemplares|Укажите число экземпляров|حدّد عدد النسخ
至少 1 册|At least 1 copy|Au moins 1 exemplaire|Al menos 1 ejemplar|Не меньше 1 экземпляра|نسخة واحدة على الأقل
最多 4 册|4 copies at most|4 exemplaires au plus|4 ejemplares como máximo|Не больше 4 экземпляров|4 نسخ كحد أقصى
请填写整数|Enter a whole number|Saisissez un nombre entier|Escribe un número entero|Введите целое число|أدخل عددًا صحيحًا
读哪一本|Which book|Quel livre|Qué libro|Какая книга|أي كتاب
请选择要读的书|Choose the book|Choisissez le livre|Elige el libro|Выберите книгу|اختر الكتاب
只列出册数足够的书|Only books with enough copies are listed|Seuls les livres en nombre suffisant figurent ici|Solo aparecen libros con ejemplares suficientes|Показаны книги, которых хватает|تظهر الكتب ذات النسخ الكافية فقط
读法|How to read|Manière de lire|Cómo leer|Как читаем|طريقة القراءة
请选择读法|Choose how to read|Choisissez une manière de lire|Elige cómo leer|Выберите, как читать|اختر طريقة القراءة
轻松读|At ease|Tranquillement|Con calma|Не спеша|بهدوء
深入读|In depth|En profondeur|A fondo|Подробно|بتعمّق
需要准备|To prepare|À préparer|Para preparar|Подготовить|التحضيرات
场地|A room|Une salle|Una sala|Помещение|قاعة
投影|A projector|Un projecteur|Un proyector|Проектор|جهاز عرض
茶水|Tea|Du thé|Té|Чай|الشاي
第一天|First day|Premier jour|Primer día|Первый день|اليوم الأول
请选择第一天|Choose the first day|Choisissez le premier jour|Elige el primer día|Выберите первый день|اختر اليوم الأول
最后一天|Last day|Dernier jour|Último día|Последний день|اليوم الأخير
请选择最后一天|Choose the last day|Choisissez le dernier jour|Elige el último día|Выберите последний день|اختر اليوم الأخير
不能早于第一天|Not before the first day|Pas avant le premier jour|No antes del primer día|Не раньше первого дня|ليس قبل اليوم الأول
几点开始|Starts at|Heure de début|Hora de inicio|Начало|وقت البدء
请选择几点开始|Choose when it starts|Choisissez l’heure de début|Elige la hora de inicio|Выберите время начала|اختر وقت البدء
欢迎其他同事参加|Colleagues may join|Ouvert aux collègues|Abierto a los compañeros|Коллеги могут прийти|مفتوحة للزملاء
去图书角看看|Look round the book corner|Parcourir le coin lecture|Mirar el rincón de lectura|Заглянуть в книжный уголок|تصفّح ركن الكتب
目标|Goal|Objectif|Objetivo|Цель|الهدف
请填写目标|Write down the goal|Indiquez l’objectif|Escribe el objetivo|Запишите цель|اكتب الهدف
最多 100 个字|100 characters at most|100 caractères au plus|100 caracteres como máximo|Не больше 100 знаков|100 حرف كحد أقصى
完成日期|Done by|À terminer le|Listo para el|Закончить к|تاريخ الإنجاز
没有找到这个读书会|There is no such circle|Ce cercle n’existe pas|No existe ese círculo|Такого кружка нет|لا توجد هذه الحلقة
请填写读书会名称，2 到 20 个字|Give the circle a name of 2 to 20 characters|Donnez au cercle un nom de 2 à 20 caractères|Ponle al círculo un nombre de 2 a 20 caracteres|Назовите кружок: от 2 до 20 знаков|سمِّ الحلقة باسم من حرفين إلى 20 حرفًا
请选择第一天，不能早于今天|Choose the first day, not before today|Choisissez le premier jour, pas avant aujourd’hui|Elige el primer día, no antes de hoy|Выберите первый день, не раньше сегодняшнего|اختر اليوم الأول، ليس قبل اليوم
请选择最后一天，不能早于第一天|Choose the last day, not before the first|Choisissez le dernier jour, pas avant le premier|Elige el último día, no antes del primero|Выберите последний день, не раньше первого|اختر اليوم الأخير، ليس قبل الأول
请填写每个阶段的目标|Write down a goal for each stage|Indiquez un objectif pour chaque étape|Escribe un objetivo para cada etapa|Запишите цель каждого этапа|اكتب هدفًا لكل مرحلة
这本书剩下的册数不够了|There are not enough copies left|Il ne reste pas assez d’exemplaires|No quedan ejemplares suficientes|Не хватает экземпляров|النسخ المتبقية غير كافية
`
