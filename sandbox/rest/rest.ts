import { type Context, Hono } from 'hono'
import { z } from 'zod'
import { readCaller } from '../auth/session.ts'
import { only, withRights } from '../database/database.ts'
import { problem, readBody } from '../problem.ts'
import { readCatalogue } from './catalogue.ts'
import { TableQuery } from './query.ts'

/** Endpoints for tables and procedures, compatible with PostgREST, which Supabase uses. */
export const rest = new Hono()

const Row = z.record(z.string(), z.unknown())

const { tables, procedures } = await readCatalogue()

rest.post('/rpc/:name', async (context) => {
  const procedure = procedures.get(context.req.param('name'))
  if (!procedure) return problem(404, `Could not find the function ${context.req.param('name')}`)
  const given = Object.entries(await readBody(context, Row))
  const sent = given.map(([name], index) => {
    if (!Object.hasOwn(procedure.arguments, name)) problem(404, `${procedure.name} has no argument ${name}`)
    return `"${name}" => $${index + 1}::text::${procedure.arguments[name]}`
  })
  const call = `"${procedure.name}"(${sent.join(', ')})`
  const statement = procedure.returnsRows
    ? `select coalesce(json_agg(answer), '[]')::text as body from ${call} answer`
    : `select to_json(${call})::text as body`
  const { body } = only(
    await run<{ body: string }>(
      context,
      statement,
      given.map(([, value]) => value),
    ),
  )
  return answer(body)
})

rest.on(['GET', 'POST', 'PATCH', 'DELETE'], '/:table', async (context) => {
  const table = context.req.param('table')
  const columns = tables.get(table)
  if (!columns) return problem(404, `Could not find the table ${table}`)
  const query = new TableQuery(table, columns, new URL(context.req.url).searchParams)

  const rows =
    context.req.method === 'GET'
      ? `select ${query.selected()} from "${table}" ${query.conditions()} ${query.order()}`
      : await changeRows(context, table, query)
  const answered = await run<{ body: string; count: number }>(
    context,
    context.req.method === 'GET'
      ? `select coalesce(json_agg(line), '[]')::text as body, count(*)::int as count from (${rows}) line`
      : `with changed as (${rows}), line as (select ${query.selected()} from changed)
         select coalesce(json_agg(line), '[]')::text as body, count(*)::int as count from line`,
    query.parameters,
  )
  const { body, count } = only(answered)

  if (context.req.method !== 'GET' && !wants(context, 'return=representation')) {
    return context.body(null, context.req.method === 'POST' ? 201 : 204)
  }
  if (!context.req.header('Accept')?.includes('vnd.pgrst.object')) return answer(body)
  if (count === 1) return answer(body.slice(1, -1))
  const message = 'Cannot coerce the result to a single JSON object'
  return context.json({ code: 'PGRST116', message, details: `The result contains ${count} rows`, hint: null }, 406)
})

async function changeRows(context: Context, table: string, query: TableQuery) {
  const { method } = context.req
  if (method === 'DELETE') return `delete from "${table}" ${needed(query.conditions())} returning *`

  const records = [await readBody(context, z.union([Row, z.array(Row)]))].flat()
  const columns = [...new Set(records.flatMap(Object.keys))].map((key) => query.name(key))
  if (columns.length === 0) problem(400, 'No columns to write')
  const source = `json_populate_recordset(null::"${table}", ${query.parameter(JSON.stringify(records))}::text::json)`

  if (method === 'PATCH') {
    const values = `(select ${columns.join(', ')} from ${source} limit 1)`
    return `update "${table}" set (${columns.join(', ')}) = ${values} ${needed(query.conditions())} returning *`
  }
  const insert = `insert into "${table}" (${columns.join(', ')}) select ${columns.join(', ')} from ${source}`
  const conflict = context.req.query('on_conflict')
  if (!conflict || !wants(context, 'resolution=merge-duplicates')) return `${insert} returning *`
  const merged = columns.map((column) => `${column} = excluded.${column}`)
  return `${insert} on conflict (${query.names(conflict).join(', ')}) do update set ${merged.join(', ')} returning *`
}

/** Rejects a change without a filter, which would affect every row of the table. */
const needed = (conditions: string) => conditions || problem(400, 'This change needs a filter')

const wants = (context: Context, preference: string) => context.req.header('Prefer')?.includes(preference) ?? false

const answer = (body: string) => new Response(body, { headers: { 'Content-Type': 'application/json; charset=utf-8' } })

/** Runs a statement with the caller's rights. A request with only the public API key gets the role `anon`. */
async function run<Row>(context: Context, statement: string, parameters: unknown[]): Promise<Row[]> {
  const authorization = context.req.header('Authorization')
  const isVisitor = !authorization || authorization === `Bearer ${context.req.header('apikey')}`
  const caller = isVisitor ? null : await readCaller(authorization)
  if (!isVisitor && !caller) problem(401, 'JWT expired or invalid')
  const role = caller ? 'authenticated' : 'anon'
  return withRights(role, caller?.learnerId ?? null, async (transaction) => {
    return (await transaction.query<Row>(statement, parameters)).rows
  })
}
