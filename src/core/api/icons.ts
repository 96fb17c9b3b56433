import { captureWarning } from '../report'
import { settings } from '../settings'

/** Markup of the topics' icons by name, kept while the app runs. `BrimoIcon` draws it. */
const markups = new Map<string, string>()
const loading = new Set<string>()
const listeners = new Set<() => void>()

export function prefetchBrimoIcons(names: string[]) {
  for (const name of new Set(names)) {
    if (markups.has(name) || loading.has(name)) continue
    loading.add(name)
    void loadIcon(name).finally(() => loading.delete(name))
  }
}

export function getIconMarkup(name: string) {
  return markups.get(name)
}

export function subscribeToIcons(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

async function loadIcon(name: string) {
  try {
    const response = await fetch(`${settings.apiHost}/static/icons/${name}.svg`)
    if (!response.ok) return captureWarning(`[BrimoIcon] ${name} -> HTTP ${response.status}`)
    markups.set(name, await response.text())
  } catch (error) {
    return captureWarning(`[BrimoIcon] Failed to load ${name}`, error)
  }
  for (const listener of listeners) listener()
}
