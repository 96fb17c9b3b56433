import { spawn } from 'node:child_process'

// Metro serves the app with live reload on this port. The sandbox runs on the next one.
const port = Number(process.env.PORT ?? 8080)
const sandboxPort = port + 1

const children = [
  // The output is hidden, because it shows an address that isn't the one to open. The sandbox restarts when its code
  // changes.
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
