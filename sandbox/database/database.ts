import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { PGlite, type Transaction } from '@electric-sql/pglite'
import { settings } from '../settings.ts'

/** Runs one SQL statement. Each `${value}` is passed as a parameter, so it cannot change the statement. */
export type Sql = <Row>(statement: TemplateStringsArray, ...values: unknown[]) => Promise<Row[]>

mkdirSync(settings.dataFolder, { recursive: true })
const database = await PGlite.create(join(settings.dataFolder, 'postgres'))
await migrate()

/** Runs statements without row-level security: for accounts, seeds and the `/control` endpoints. */
export const asServer: Sql = async <Row>(statement: TemplateStringsArray, ...values: unknown[]) =>
  (await database.sql<Row>(statement, ...values)).rows

/**
 * Runs `work` in a transaction with the learner's rights: row-level security hides the rows of others.
 * Never nest calls: there is only one connection, so the inner call would wait forever.
 */
export function asLearner<Result>(learnerId: string, work: (sql: Sql) => Promise<Result>) {
  return withRights('authenticated', learnerId, (transaction) =>
    work(
      async <Row>(statement: TemplateStringsArray, ...values: unknown[]) =>
        (await transaction.sql<Row>(statement, ...values)).rows,
    ),
  )
}

/** Runs `work` in a transaction, with a database role and as the given learner. */
export function withRights<Result>(
  role: 'anon' | 'authenticated',
  learnerId: string | null,
  work: (transaction: Transaction) => Promise<Result>,
) {
  return database.transaction(async (transaction) => {
    const claims = JSON.stringify({ sub: learnerId })
    await transaction.sql`select set_config('role', ${role}, true), set_config('request.jwt.claims', ${claims}, true)`
    return work(transaction)
  })
}

/** Returns the row of a result that must have one. Throws if the result is empty. */
export function singleRow<Row>(rows: Row[]): Row {
  const [row] = rows
  if (!row) throw new Error('Expected a row')
  return row
}

export async function replaceRows(table: string, rows: object[]) {
  const records = JSON.stringify(rows)
  await database.transaction(async (transaction) => {
    await transaction.exec(`delete from "${table}"`)
    await transaction.query(
      `insert into "${table}" select * from json_populate_recordset(null::"${table}", $1::text::json)`,
      [records],
    )
  })
}

export const closeDatabase = () => database.close()

async function migrate() {
  await database.exec('create schema if not exists sandbox; create table if not exists sandbox.migrations (name text)')
  const done = await database.query<{ name: string }>('select name from sandbox.migrations')
  const { compare } = new Intl.Collator('en', { numeric: true }) // sorts file 10 after file 9
  const migrations = readdirSync(join(import.meta.dirname, 'migrations')).sort(compare)
  for (const file of ['platform.sql', ...migrations.map((name) => `migrations/${name}`)]) {
    if (done.rows.some(({ name }) => name === file)) continue
    const sql = readFileSync(join(import.meta.dirname, file), 'utf8')
    if (!sql.trim()) continue // an editor has created the file, but not written it yet
    const run = database.transaction(async (transaction) => {
      await transaction.exec(sql)
      await transaction.query('insert into sandbox.migrations values ($1)', [file])
    })
    await run.catch((error: Error) => {
      throw new Error(`sandbox/database/${file}: ${error.message}`)
    })
  }
}
