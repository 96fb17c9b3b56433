import { asServer } from '../database/database.ts'

export type Columns = Map<string, string>

/** Reads which tables and procedures clients can use: all in the schema `public`. */
export async function readCatalogue() {
  const columns = await asServer<{ table: string; column: string; type: string }>`
    select relname as table, attname as column, format_type(atttypid, atttypmod) as type
    from pg_attribute join pg_class on pg_class.oid = attrelid
    where relnamespace = 'public'::regnamespace and relkind = 'r' and attnum > 0 and not attisdropped`
  const tables = new Map<string, Columns>()
  for (const { table, column, type } of columns) {
    tables.set(table, (tables.get(table) ?? new Map()).set(column, type))
  }

  const procedures = await asServer<{ name: string; returnsRows: boolean }>`
    select proname as name, proretset as "returnsRows" from pg_proc where pronamespace = 'public'::regnamespace`
  return { tables, procedures: new Map(procedures.map(({ name, returnsRows }) => [name, returnsRows])) }
}
