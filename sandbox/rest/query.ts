/*
 * Turns the query string of one request into SQL fragments, which the caller joins into a
 * statement. Filter values stay out of the SQL text: each goes into a shared list, and a
 * placeholder takes its place. The number in a placeholder is a position in that list, so the
 * statement and the list must be passed on together.
 */
import { fail } from '../httpErrors.ts'
import type { Columns } from './catalogue.ts'

/** Query parameters that are not filters. */
const RESERVED = ['select', 'order', 'columns', 'on_conflict']

/**
 * Turns query parameters into SQL, for the part of PostgREST's syntax that the app uses.
 * Prevents SQL injection: columns must exist in the catalogue, and values are passed as parameters.
 */
export class TableQuery {
  readonly parameters: unknown[] = []
  private readonly table: string
  private readonly columns: Columns
  private readonly search: URLSearchParams

  constructor(table: string, columns: Columns, search: URLSearchParams) {
    this.table = table
    this.columns = columns
    this.search = search
  }

  /**
   * push returns the new length, which is the number that Postgres expects: the first value gets
   * $1.
   */
  addParameter(value: unknown) {
    return `$${this.parameters.push(value)}`
  }

  quoteColumn(column: string) {
    // Accepts a name with or without quotes, because the catalogue holds bare names.
    const columnName = column.trim().replace(/^"(.*)"$/, '$1')
    if (!this.columns.has(columnName)) fail(400, `column ${this.table}.${columnName} does not exist`)
    return `"${columnName}"`
  }

  quoteColumns(list: string) {
    return list.split(',').map((column) => this.quoteColumn(column))
  }

  selectedColumns() {
    const list = this.search.get('select') ?? '*'
    return list === '*' ? '*' : this.quoteColumns(list).join(', ')
  }

  /** Example: `order=name.asc,id.desc` */
  orderBy() {
    const terms = this.search.get('order')?.split(',') ?? []
    const sorted = terms.map((term) => {
      const [, column = '', direction = 'asc'] =
        /^(.+?)(?:\.(asc|desc))?$/.exec(term) ?? fail(400, `Unknown order ${term}`)
      return `${this.quoteColumn(column)} ${direction}`
    })
    return sorted.length > 0 ? `order by ${sorted.join(', ')}` : ''
  }

  /** Examples: `level=eq.3`, `id=in.(1,2)` */
  where() {
    const filters = [...this.search].filter(([key]) => !RESERVED.includes(key))
    const conditions = filters.map(([key, filter]) => {
      const column = this.quoteColumn(key)
      const type = this.columns.get(column.slice(1, -1))
      const [, operator, value = ''] = /^(eq|in)\.(.*)$/s.exec(filter) ?? fail(400, `Unknown filter ${key}=${filter}`)
      // Values arrive as text and Postgres converts them: level=eq.3 on an integer column becomes
      // "level" = $1::text::integer, with '3' in the list.
      if (operator === 'eq') return `${column} = ${this.addParameter(value)}::text::${type}`
      return `${column} = any(${this.addParameter(readList(value))}::text[]::${type}[])`
    })
    return conditions.length > 0 ? `where ${conditions.join(' and ')}` : ''
  }
}

/** Example: `(1,two,"three, four")` */
function readList(text: string) {
  if (!/^\(.*\)$/s.test(text)) fail(400, `Expected a list in parentheses, not ${text}`)
  // Tries quoted items first, so a comma inside quotes does not split. An empty list () yields no
  // items and matches no row.
  const items = text.slice(1, -1).matchAll(/"((?:[^"\\]|\\.)*)"|([^,]+)/gs)
  return Array.from(items, ([, quoted, plain]) => quoted?.replace(/\\(.)/gs, '$1') ?? plain)
}
