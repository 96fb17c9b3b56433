/*
 * Starts one server that answers both for the app and for the services it calls. Once the seeds
 * are in, a request passes the middleware and then the first matching route, and a thrown error
 * ends in one handler that turns it into JSON. WebSocket requests take another path: Node hands
 * them to the upgrade listener, which picks a handler by pathname. Order matters here, because
 * Hono runs middleware and routes as they were registered.
 */
import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { serve } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { api } from './api/api.ts'
import { auth } from './auth/auth.ts'
import { control } from './control/control.ts'
import { applyFaults } from './control/faults.ts'
import { seedLearners } from './control/learners.ts'
import { onlyOwnPages } from './control/onlyOwnPages.ts'
import { closeDatabase } from './database/database.ts'
import { flags } from './flags/flags.ts'
import { describeError } from './httpErrors.ts'
import { ownAddresses } from './ownAddresses.ts'
import { functions } from './rest/functions.ts'
import { rest } from './rest/rest.ts'
import { enterVoiceRoom, validateRoomToken } from './room/enterVoiceRoom.ts'
import { roomControl } from './room/roomControl.ts'
import { refuseUpgrade, type Upgrade } from './room/upgrades.ts'
import { startSpeechProcess } from './room/voice/speech.ts'
import { seedCatalogue } from './seeds/seed.ts'
import { settings } from './settings.ts'
import { openWordSocket } from './sockets/words.ts'
import { serveApp } from './staticApp.ts'

// Both seeds finish before the server listens, so no request meets half-filled data.
await seedCatalogue()
await seedLearners()

const app = new Hono()
// Runs before cors, which answers preflight requests itself and would otherwise let them skip this
// check.
app.use('/control/*', onlyOwnPages)
// Allows other origins, because the development server and phones load the app from elsewhere.
app.use(cors({ origin: '*', exposeHeaders: ['Content-Range', 'X-Supabase-Api-Version'] }))
// The control paths get no faults, so they stay reachable while faults are set.
app.use('/api/*', applyFaults)
app.use('/backend/*', applyFaults)
app.use('/flags/*', applyFaults)

app.route('/api', api)
app.route('/backend/auth/v1', auth)
app.route('/backend/rest/v1', rest)
app.route('/control/room', roomControl)
app.get('/rtc/v1/validate', validateRoomToken)
app.route('/backend/functions/v1', functions)
app.route('/flags', flags)
app.route('/control', control)
// Without this line, an unknown GET such as /api/typo would fall through to serveApp instead of
// getting the JSON 404 below.
app.on('GET', ['/api/*', '/backend/*', '/flags/*', '/control/*', '/rtc/*'], (context) => context.notFound())
app.get('*', serveApp)

app.notFound((context) => context.json({ error: `Unknown path ${context.req.path}` }, 404))
app.onError((error, context) => {
  const problem = describeError(error)
  const call = `[sandbox] ${context.req.method} ${context.req.path}`
  if (problem.status === 500) console.error(call, error)
  // 400 means that the app and the sandbox disagree about a request, which developers should see.
  if (problem.status === 400) console.warn(call, problem.message)
  // The app's API client reads `error`, the Supabase client reads `message`.
  return context.json({ error: problem.message, message: problem.message, code: problem.code }, problem.status)
})

const server = serve({ fetch: app.fetch, port: settings.port, hostname: settings.host }) as Server
startSpeechProcess()
server.on('upgrade', (request, socket, head) => {
  socket.on('error', () => socket.destroy()) // without a listener, an error would end the process
  // Because openSocket is async, even a synchronous throw in a handler arrives here as a
  // rejection.
  openSocket({ request, socket, head }).catch((error) => {
    console.warn('[sandbox] A WebSocket could not be opened', error)
    refuseUpgrade(socket, '400 Bad Request')
  })
})
server.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error
  // Two sandboxes that use the same database would lose learners.
  console.error(`Port ${settings.port} is taken. Set PORT to another one, and SANDBOX_DATA to another folder.`)
  process.exit(1)
})
server.on('listening', () => {
  // Reads the real port, because with port 0 the system picks a free one.
  const { port } = server.address() as AddressInfo
  console.log(`Brimo is ready at http://localhost:${port}`)
  if (settings.host === '0.0.0.0') {
    for (const address of ownAddresses().filter((one) => one !== '127.0.0.1'))
      console.log(`For phones in the same network: http://${address}:${port}`)
  }
})

async function openSocket(upgrade: Upgrade) {
  // URL.parse returns null for an unreadable address instead of throwing, and null ends in the 404
  // below.
  const address = URL.parse(upgrade.request.url ?? '/', 'http://sandbox')
  if (address?.pathname.startsWith('/rtc')) return enterVoiceRoom(address, upgrade)
  if (address && /^\/api\/vocab\/(add|generate)$/.test(address.pathname)) return openWordSocket(address, upgrade)
  refuseUpgrade(upgrade.socket, '404 Not Found')
}

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  // After the first signal the default behaviour is back, so a second Ctrl+C ends the process even
  // if closing hangs. Only the database is awaited before the exit, not open connections.
  process.once(signal, async () => {
    server.close()
    await closeDatabase()
    process.exit()
  })
}
