import { fetchInTime } from '../fetchInTime'
import { createListeners } from '../listeners'
import { captureWarning } from '../report'
import { settings } from '../settings'
import { tryAgainLater } from '../waiting'

/** The SVG markup of topic icons by name, cached while the app runs. `BrimoIcon` draws it. */
const markups = new Map<string, string>()
const loading = new Set<string>()
const iconListeners = createListeners('[BrimoIcon] Listener failed')

export function prefetchBrimoIcons(names: string[]) {
  for (const name of new Set(names)) {
    if (markups.has(name) || loading.has(name)) continue
    loading.add(name)
    void loadIcon(name)
  }
}

export function getIconMarkup(name: string) {
  return markups.get(name)
}

export const subscribeToIcons = iconListeners.subscribe

async function loadIcon(name: string, failures = 0) {
  let isTemporaryFailure = true
  try {
    const response = await fetchInTime(`${settings.apiHost}/static/icons/${name}.svg`)
    if (response.ok) markups.set(name, await response.text())
    else captureWarning(`[BrimoIcon] ${name} -> HTTP ${response.status}`)
    isTemporaryFailure = response.status >= 500
  } catch (error) {
    captureWarning(`[BrimoIcon] Failed to load ${name}`, error)
  }
  if (isTemporaryFailure) {
    tryAgainLater(failures + 1, () => void loadIcon(name, failures + 1))
    return
  }
  loading.delete(name)
  iconListeners.notify()
}
