/*
 * Reads the whole icon folder into memory when the module loads, and answers from that map. A file
 * added later is therefore served only after a restart.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'
import { fail } from '../httpErrors.ts'

const folder = join(import.meta.dirname, '../icons')
const pictures = new Map(readdirSync(folder).map((file) => [file, readFileSync(join(folder, file), 'utf8')]))

/** Serves the SVG icons of topics. */
export const icons = new Hono()

icons.get('/:file', (context) => {
  const picture = pictures.get(context.req.param('file')) ?? fail(404, 'No such icon')
  return context.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=3600' })
})
