/** Reads a table with one row on each line, and its cells separated by "|". */
export function readTable<Column extends string>(columns: Column[], table: string) {
  return table
    .trim()
    .split('\n')
    .map((line) => {
      const cells = line.split('|').map((cell) => cell.trim())
      return Object.fromEntries(columns.map((column, index) => [column, cells[index] ?? ''])) as Record<Column, string>
    })
}
