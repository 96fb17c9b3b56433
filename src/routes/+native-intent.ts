const APP = new URL('brimoai://app')

/** Only paths of the app itself pass; any other link opens the first screen. */
export function redirectSystemPath({ path }: { path: string; initial: boolean }): string {
  try {
    const url = new URL(path, APP)
    return url.protocol === APP.protocol && url.host === APP.host ? path : '/'
  } catch {
    return '/'
  }
}
