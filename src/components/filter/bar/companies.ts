/** Stands for all companies that are not named. */
export const otherCompanies = 'other'
