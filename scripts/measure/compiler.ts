/*
 * Runs Babel with the React Compiler plugin over the source files and discards the output. What
 * counts is the plugin's log: its errors fill the returned table, keyed by file and line.
 */
import { globSync, readFileSync } from 'node:fs'
import { transformSync } from '@babel/core'

type CompilerEvent = {
  kind: string
  fnLoc: { start: { line: number } } | null
  detail?: { reason?: string; options?: { reason: string } }
}

/** Lists the components and hooks that the React Compiler couldn't optimize, with the reason. */
export function measure() {
  const leftOut: Record<string, { reason: string }> = {}
  for (const file of globSync('src/**/*.{ts,tsx}').filter((path) => !path.includes('.test.'))) {
    const logEvent = (_: string, { kind, fnLoc, detail }: CompilerEvent) => {
      const reason = detail?.options?.reason ?? detail?.reason ?? kind
      if (kind === 'CompileError') leftOut[`${file}:${fnLoc?.start.line}`] = { reason }
    }
    // With the threshold `none`, the plugin logs an error and goes on instead of throwing, so
    // later files are still examined.
    transformSync(readFileSync(file, 'utf8'), {
      filename: file,
      configFile: false,
      code: false,
      parserOpts: { plugins: ['typescript', 'jsx'] },
      plugins: [['react-compiler', { panicThreshold: 'none', logger: { logEvent } }]],
    })
  }
  return leftOut
}
