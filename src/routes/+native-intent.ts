const APP = new URL('brimoai://app')

/** Returns the path of a link to the app itself. Any other link opens the first screen. */
export function redirectSystemPath({ path }: { path: string; initial: boolean }): string {
  try {
    const url = new URL(path, APP)
    const isOwn = url.protocol === APP.protocol && url.host === APP.host
    return isOwn ? url.pathname + url.search : '/'
  } catch {
    return '/'
  }
}
