import { type SpawnOptions, spawn } from 'node:child_process'

/** Runs a command until it exits. Resolves to true if it succeeded. */
export function run(command: string, args: string[] = [], options: SpawnOptions = {}) {
  return new Promise<boolean>((resolve, reject) => {
    const child = spawn(command, args, { stdio: 'inherit', ...options })
    child.once('error', reject)
    child.once('exit', (status) => resolve(status === 0))
  })
}
