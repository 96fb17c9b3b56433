/*
 * Builds one SQL statement per request and runs it with the rights of the caller. Names of tables,
 * columns and procedures are checked against the catalogue before they enter the SQL, while values
 * travel as parameters. Postgres itself produces the JSON as text in a single row, so results are
 * passed on without being parsed. The Prefer and Accept headers then decide whether the client
 * gets a list, one object or no body.
 */
import { type Context, Hono } from 'hono'
import { z } from 'zod'
import { isFromVisitor, readCaller } from '../auth/session.ts'
import { singleRow, withRights } from '../database/database.ts'
import { fail, readBody } from '../httpErrors.ts'
import { readCatalogue } from './catalogue.ts'
import { TableQuery } from './query.ts'

/** Endpoints for tables and procedures, compatible with PostgREST, which Supabase uses. */
export const rest = new Hono()

const Row = z.record(z.string(), z.unknown())

/** Supabase's default: longer results are cut off without an error. */
const MAX_ROWS = 1000

/**
 * Read once while the module loads, so a table or procedure added later stays unknown until a
 * restart.
 */
const { tables, procedures } = await readCatalogue()

rest.post('/rpc/:name', async (context) => {
  const name = context.req.param('name')
  // Needs ?? and not ||, because false is a valid entry: a procedure that returns a single value.
  const returnsRows = procedures.get(name) ?? fail(404, `Could not find the function ${name}`)
  const namedArguments = await readBody(context, z.record(z.string().regex(/^\w+$/), z.unknown()))
  // Keys and values of an object have the same order, so the numbers fit the parameters: {"a": 5,
  // "b": 6} gives "a" => $1, "b" => $2 with 5 and 6.
  const sqlArguments = Object.keys(namedArguments).map((argument, index) => `"${argument}" => $${index + 1}`)
  const call = `"${name}"(${sqlArguments.join(', ')})`
  // json_agg gives null when there are no rows, so coalesce turns that into an empty list.
  const statement = returnsRows
    ? `select coalesce(json_agg(answer), '[]')::text as body from ${call} answer`
    : `select to_json(${call})::text as body`
  const result = await runAsCaller<{ body: string }>(context, statement, Object.values(namedArguments))
  return jsonResponse(singleRow(result).body)
})

rest.on(['GET', 'POST', 'PATCH', 'DELETE'], '/:table', async (context) => {
  const table = context.req.param('table')
  const columns = tables.get(table)
  if (!columns) return fail(404, `Could not find the table ${table}`)
  const query = new TableQuery(table, columns, new URL(context.req.url).searchParams)

  const rows =
    context.req.method === 'GET'
      ? `select ${query.selectedColumns()} from "${table}" ${query.where()} ${query.orderBy()} limit ${MAX_ROWS}`
      : await changeRows(context, table, query)
  // Postgres accepts a changing statement in a with clause but not as a subquery in from, hence
  // the two forms. The parameters are complete by now, because building the rows statement has
  // added them.
  const result = await runAsCaller<{ body: string; count: number }>(
    context,
    context.req.method === 'GET'
      ? `select coalesce(json_agg(line), '[]')::text as body, count(*)::int as count from (${rows}) line`
      : `with changed as (${rows}), line as (select ${query.selectedColumns()} from changed)
         select coalesce(json_agg(line), '[]')::text as body, count(*)::int as count from line`,
    query.parameters,
  )
  const { body, count } = singleRow(result)

  if (context.req.method !== 'GET' && !prefers(context, 'return=representation')) {
    return context.body(null, context.req.method === 'POST' ? 201 : 204)
  }
  if (!context.req.header('Accept')?.includes('vnd.pgrst.object')) return jsonResponse(body)
  // A list with one row becomes an object by losing its brackets: [{"id":1}] turns into {"id":1}.
  // No rows or several lead to the 406 below.
  if (count === 1) return jsonResponse(body.slice(1, -1))
  const message = 'Cannot coerce the result to a single JSON object'
  return context.json({ code: 'PGRST116', message, details: `The result contains ${count} rows`, hint: null }, 406)
})

async function changeRows(context: Context, table: string, query: TableQuery) {
  const { method } = context.req
  if (method === 'DELETE') return `delete from "${table}" ${requireFilter(query.where())} returning *`

  const records = [await readBody(context, z.union([Row, z.array(Row)]))].flat()
  // Collects the keys of all records. For {"a":1} and {"b":2} both columns are written, and each
  // record gets null where it has no value. An empty list has no columns and is refused.
  const columns = [...new Set(records.flatMap(Object.keys))].map((key) => query.quoteColumn(key))
  if (columns.length === 0) fail(400, 'No columns to write')
  // All records form one parameter, and Postgres converts their fields to the column types of the
  // table. In a PATCH this is $1, so filter values start at $2.
  const source = `json_populate_recordset(null::"${table}", ${query.addParameter(JSON.stringify(records))}::text::json)`

  if (method === 'PATCH') {
    // An update takes its values from one record, so further records in the body have no effect.
    const values = `(select ${columns.join(', ')} from ${source} limit 1)`
    return `update "${table}" set (${columns.join(', ')}) = ${values} ${requireFilter(query.where())} returning *`
  }
  const insert = `insert into "${table}" (${columns.join(', ')}) select ${columns.join(', ')} from ${source}`
  const conflict = context.req.query('on_conflict')
  if (!conflict) return `${insert} returning *`
  const merged = columns.map((column) => `${column} = excluded.${column}`)
  // Existing rows are overwritten unless the client asks to ignore duplicates. Ignored rows are
  // also missing from the returned ones.
  const action = prefers(context, 'resolution=ignore-duplicates') ? 'nothing' : `update set ${merged.join(', ')}`
  return `${insert} on conflict (${query.quoteColumns(conflict).join(', ')}) do ${action} returning *`
}

/** Rejects a change without a filter, which would affect every row of the table. */
const requireFilter = (conditions: string) => conditions || fail(400, 'This change needs a filter')

const prefers = (context: Context, preference: string) => context.req.header('Prefer')?.includes(preference) ?? false

/**
 * The body is JSON text already, and context.json would encode it a second time as a string.
 */
const jsonResponse = (body: string) =>
  new Response(body, { headers: { 'Content-Type': 'application/json; charset=utf-8' } })

/** Runs a statement with the caller's rights. A request with only the public API key gets the role `anon`. */
async function runAsCaller<Row>(context: Context, statement: string, parameters: unknown[]): Promise<Row[]> {
  // A visitor has no learner id and gets the role anon. Anyone else needs a valid token: an
  // expired one ends in 401 and does not fall back to anon.
  const isVisitor = isFromVisitor(context)
  const caller = isVisitor ? null : await readCaller(context.req.header('Authorization'))
  if (!isVisitor && !caller) fail(401, 'JWT expired or invalid')
  const role = caller ? 'authenticated' : 'anon'
  try {
    return await withRights(role, caller?.learnerId ?? null, async (transaction) => {
      return (await transaction.query<Row>(statement, parameters)).rows
    })
  } catch (error) {
    // Where PostgREST refuses learners with status 403, it asks visitors to sign in.
    const { code, message } = error as Error & { code?: string }
    // 42501 is the Postgres code for missing rights. Other errors keep their code and go on to the
    // error handler of the server.
    if (isVisitor && code === '42501') fail(401, message)
    throw error
  }
}
