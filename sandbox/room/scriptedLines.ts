export { scriptedLines } from './scripts/allLines.ts'
