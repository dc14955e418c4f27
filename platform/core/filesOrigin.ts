/**
 * The company's file server: the same one under another name, which browsers find without any setup. Its pages keep an
 * origin of their own in a frame of the client, and the sign-in cookie does not go there.
 */
export const filesOrigin = ({ host = '' }: Record<string, string>) =>
  `http://files.localhost:${host.split(':').at(-1)}`
