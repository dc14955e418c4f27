/** Where the client is served below the site's origin. */
export const clientBase = '/app/wechat/'
