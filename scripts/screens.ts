import { globSync } from 'node:fs'

/** The address that the router gives to a file: groups in brackets are no part of it. */
const toAddress = (path: string) => path.replace(/\/\([^/]+\)/g, '').replace(/(\/index)?\/?$/, '') || '/'

const screens = new Set(
  globSync('src/routes/**/*.tsx').map((file) => toAddress(file.slice('src/routes'.length, -'.tsx'.length))),
)

/** Whether a file of `src/routes/` shows itself at the address. All others lead home. */
export const isScreen = (address: string) => screens.has(toAddress(address.replace(/[?#].*/, '')))
