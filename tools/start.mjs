/*
 * Starts the development server, importing Vite only after the install, since a static import
 * would need it beforehand.
 */
import { installPackages } from './prepare.mjs'

installPackages()
const { createServer } = await import('vite')
const server = await createServer({
  server: { port: Number(process.env.PORT ?? 5173), host: process.env.HOST },
})
await server.listen()
