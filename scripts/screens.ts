import { globSync } from 'node:fs'

/** Returns the route of a file. Folder names in brackets are not part of it. */
const toAddress = (path: string) => path.replace(/\/\([^/]+\)/g, '').replace(/(\/index)?\/?$/, '') || '/'

const screens = new Set(
  globSync('src/routes/**/*.tsx').map((file) => toAddress(file.slice('src/routes'.length, -'.tsx'.length))),
)

/** Whether a file in `src/routes/` has this route. The app opens the home for all other routes. */
export const isScreen = (address: string) => screens.has(toAddress(address.replace(/[?#].*/, '')))
