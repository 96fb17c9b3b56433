import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { globSync, watch } from 'node:fs'

// Metro serves the app with live reload on this port. The sandbox runs on the next one.
const port = Number(process.env.PORT ?? 8080)
const sandboxPort = port + 1

/** Folders, code, SQL and icons. Not tests, and not the temporary files of editors. */
const SANDBOX_FILES = /^[^.#]+(\.(ts|sql|svg))?$/
/** Git and editors change several files at once. The sandbox restarts when none has changed for this time. */
const SETTLED_MS = 200

let sandbox: ChildProcess
const workers = process.env.METRO_WORKERS ?? '4'
const metro = spawn(
  process.execPath, // on Windows, Node cannot start the command `expo`
  ['node_modules/expo/bin/cli', 'start', '--web', '--port', String(port), '--max-workers', workers],
  {
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_PUBLIC_SERVER: process.env.EXPO_PUBLIC_SERVER ?? `http://localhost:${sandboxPort}`,
    },
  },
)
metro.once('exit', () => process.exit())
process.once('SIGTERM', () => process.exit()) // by default, Node would skip the `exit` event
process.once('exit', () => {
  metro.kill()
  sandbox.kill()
})

// Restarts the sandbox after each change of its files, also if it has stopped because of an error in them.
while (true) {
  const changed = waitForChange()
  sandbox = spawn(process.execPath, ['sandbox/main.ts'], {
    // The output is hidden, because it shows an address that isn't the one to open.
    stdio: ['inherit', 'ignore', 'inherit'],
    env: { ...process.env, PORT: String(sandboxPort) },
  })
  const exited = once(sandbox, 'exit').then(([errorCode]) => {
    if (errorCode) console.error('The sandbox has stopped. It restarts when you change one of its files.')
  })
  await changed
  sandbox.kill()
  await exited
}

/**
 * Resolves after the next change of the sandbox's files, or of the app's texts, which the sandbox serves. Watches
 * folders, not files: Git and many editors replace a file, and on Linux, its watcher would not notice the new one.
 */
function waitForChange() {
  const { promise, resolve } = Promise.withResolvers<void>()
  let timer: NodeJS.Timeout | undefined
  function watchFolder(folder: string, names: RegExp) {
    return watch(folder, (_, name) => {
      if (!name || !names.test(name)) return
      clearTimeout(timer)
      timer = setTimeout(resolve, SETTLED_MS)
    })
  }
  const watchers = [
    watchFolder('src/core/texts', /^english\.ts$/),
    ...globSync('sandbox/**/').map((folder) => watchFolder(folder, SANDBOX_FILES)),
  ]
  return promise.finally(() => watchers.forEach((watcher) => void watcher.close()))
}
