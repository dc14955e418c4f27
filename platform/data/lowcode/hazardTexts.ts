/** The words of the hazard reports, as `texts.ts` has them. */
export const hazardTexts = `
隐患上报|Hazard reports|Signaler un danger|Riesgos|Опасности|الإبلاغ عن المخاطر
待我处理|For me to handle|À traiter par moi|Por resolver|Ждут меня|بانتظار معالجتي
上报隐患|Report a hazard|Signaler un danger|Informar de un riesgo|Сообщить|الإبلاغ عن خطر
隐患详情|Hazard report|Signalement|Informe de riesgo|Сообщение|تفاصيل الخطر
隐患位置|Where it is|Lieu|Lugar|Где это|موقع الخطر
请填写隐患位置|Say where it is|Indiquez le lieu|Indica el lugar|Укажите место|اذكر الموقع
现场照片|Photos|Photos|Fotos|Фотографии|صور الموقع
至少添加一张|: add at least one| : ajoutez-en une au moins|: añade al menos una|: добавьте хотя бы одну|: أضف صورة واحدة على الأقل
照片只能是 JPG、PNG 或 WEBP|Photos must be JPG, PNG or WEBP|Les photos doivent être en JPG, PNG ou WEBP|Las fotos deben ser JPG, PNG o WEBP|Фото — только JPG, PNG или WEBP|يجب أن تكون الصور JPG أو PNG أو WEBP
照片不能超过 10 MB|Photos can be 10 MB at most|10 Mo au plus par photo|Las fotos: 10 MB como máximo|Фото — не больше 10 МБ|الحد الأقصى للصورة 10 ميغابايت
最多 10 张照片|10 photos at most|10 photos au plus|10 fotos como máximo|Не больше 10 фото|10 صور كحد أقصى
检查表和视频|Files and videos|Fichiers et vidéos|Archivos y vídeos|Файлы и видео|الملفات والفيديو
不能添加这种文件|Files of this kind can't be added|Ce type de fichier n’est pas accepté|No se admite este tipo de archivo|Такие файлы добавить нельзя|لا يمكن إضافة هذا النوع من الملفات
文件太大：文档 20 MB，音视频 200 MB|Too large: documents 20 MB, sound and video 200 MB|Trop lourd : documents 20 Mo, audio et vidéo 200 Mo|Demasiado grande: documentos 20 MB, audio y vídeo 200 MB|Слишком большой: документы до 20 МБ, аудио и видео до 200 МБ|الملف كبير جدًا: المستندات 20 والوسائط 200 ميغابايت
最多 5 个文件|5 files at most|5 fichiers au plus|5 archivos como máximo|Не больше 5 файлов|5 ملفات كحد أقصى
涉及设备|Equipment|Équipement|Equipos|Оборудование|المعدات
选择设备|Choose equipment|Choisir l’équipement|Elegir equipos|Выберите оборудование|اختر المعدات
选好了|Done|Terminé|Listo|Готово|تم
负责人|Responsible person|Responsable|Responsable|Ответственный|المسؤول
不能为空| is missing| : à compléter|: falta|: не указано|: حقل مطلوب
抄送部门|Departments to inform|Services à informer|Departamentos en copia|Кого уведомить|الأقسام المطلوب إبلاغها
情况说明|What happened|Description|Descripción|Описание|وصف الحالة
补充|Add to it|Compléter|Completar|Дополнить|استكمال
隐患已上报|The hazard is reported|Le danger est signalé|Riesgo notificado|Сообщение отправлено|تم الإبلاغ عن الخطر
请至少添加一张照片|Add at least one photo|Ajoutez au moins une photo|Añade al menos una foto|Добавьте хотя бы одно фото|أضف صورة واحدة على الأقل
请选择负责人|Choose who is responsible|Choisissez le responsable|Elige al responsable|Выберите ответственного|اختر المسؤول
没有找到这条隐患|This report was not found|Signalement introuvable|No se encontró el informe|Сообщение не найдено|لم يُعثر على البلاغ
`
