import { spawn } from 'node:child_process'

// The bundler serves the app with live reload; the sandbox answers behind it on a port of its own.
const port = Number(process.env.PORT ?? 8080)
const sandboxPort = port + 1

const children = [
  // Its address is not the one to open. It starts anew when its code changes, or the English texts that it offers.
  spawn('node', ['--watch', 'sandbox/main.ts'], {
    stdio: ['inherit', 'ignore', 'inherit'],
    env: { ...process.env, PORT: String(sandboxPort) },
  }),
  spawn('expo', ['start', '--web', '--port', String(port), '--max-workers', process.env.METRO_WORKERS ?? '4'], {
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_PUBLIC_SERVER: process.env.EXPO_PUBLIC_SERVER ?? `http://localhost:${sandboxPort}`,
    },
  }),
]
for (const child of children) child.on('exit', () => children.forEach((other) => void other.kill()))
