import { exportApp } from './export.ts'

exportApp('web')
await import('../sandbox/main.ts')
