/** The client's path on the site. */
export const clientBase = '/app/wechat/'
