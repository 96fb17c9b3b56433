import { createHash } from 'node:crypto'
import { readFile, stat } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { Context } from 'hono'
import { getMimeType } from 'hono/utils/mime'
import { settings } from './settings.ts'

const compressions = {
  br: (content: Buffer) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
  gzip: (content: Buffer) => promisify(gzip)(content),
}
const COMPRESSIBLE = /\.(html|js|css|json|svg|wasm|riv|ttf|txt)$/
/** Matches files whose name contains a hash of their content, so browsers can keep them forever. */
const HASHED_NAME = /\/_expo\/static\/|[.-][0-9a-f]{16,}\./

type ServedFile = { type: string; etag: string; content: Buffer }
/** Compressed files by name, version and encoding. Compressing the bundle takes a second. */
const preparedFiles = new Map<string, Promise<ServedFile>>()

/** Serves a file of the exported app. Paths without a file extension are screens and get `index.html`. */
export async function serveApp(context: Context) {
  const path = normalize(decodePath(context.req.path))
  const file = (await findFile(path)) ?? (extname(path) ? null : await findFile('/index.html'))
  if (!file) return context.text(extname(path) ? 'No such file' : 'The app has not been exported yet', 404)

  const accepted = context.req.header('Accept-Encoding') ?? ''
  const encoding = COMPRESSIBLE.test(file.name)
    ? (['br', 'gzip'] as const).find((one) => accepted.includes(one))
    : undefined
  const key = `${file.name} ${file.version} ${encoding}`
  if (!preparedFiles.has(key)) preparedFiles.set(key, prepareFile(file.name, encoding))
  const { type, etag, content } = await (preparedFiles.get(key) as Promise<ServedFile>)

  context.header('Cache-Control', chooseCaching(file.name))
  context.header('ETag', etag)
  context.header('Vary', 'Accept-Encoding')
  if (context.req.header('If-None-Match') === etag) return context.body(null, 304)
  context.header('Content-Type', type)
  if (encoding) context.header('Content-Encoding', encoding)
  return context.body(new Uint8Array(content))
}

function chooseCaching(name: string) {
  if (HASHED_NAME.test(name)) return 'public, max-age=31536000, immutable'
  // The browser's Back opens a stored page without asking. After an update, the scripts of an old page are gone.
  return name.endsWith('.html') ? 'no-store' : 'no-cache'
}

function decodePath(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

async function findFile(path: string) {
  for (const candidate of [path, `${path}.html`]) {
    const name = join(settings.appFolder, candidate)
    const found = await stat(name).catch(() => null)
    const isSourceMap = extname(name) === '.map'
    if (found?.isFile() && !isSourceMap) return { name, version: found.mtimeMs }
  }
  return null
}

async function prepareFile(name: string, encoding?: keyof typeof compressions): Promise<ServedFile> {
  const plain = await readFile(name)
  const content = encoding ? await compressions[encoding](plain) : plain
  const etag = `"${createHash('sha1').update(content).digest('base64url')}"`
  return { type: getMimeType(name) ?? 'application/octet-stream', etag, content }
}
