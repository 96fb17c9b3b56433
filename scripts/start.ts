/*
 * Exports the app for the web and, only if that succeeds, runs the sandbox in this same process.
 */
import { exportApp } from './export.ts'

if (!(await exportApp('web'))) process.exit(1)
await import('../sandbox/main.ts')
