/** The page that lists the wrongly answered questions. The service knows by it that they are practised. */
export const wrongBook = 'exam-practice-wrong'
