/*
 * Loads topic icons as SVG text and keeps them in memory, so that they can be read without
 * waiting. `prefetchBrimoIcons` starts a load for names that are neither cached nor on their way.
 * When a load ends, listeners are told and can ask `getIconMarkup` again.
 */
import { fetchInTime } from '../fetchInTime'
import { createListeners } from '../listeners'
import { captureWarning } from '../report'
import { settings } from '../settings'

/** The SVG markup of topic icons by name, cached while the app runs. `BrimoIcon` draws it. */
const markups = new Map<string, string>()
/**
 * Names whose request is under way, so that a second prefetch does not fetch them again.
 */
const loading = new Set<string>()
const iconListeners = createListeners('[BrimoIcon] Listener failed')

export function prefetchBrimoIcons(names: string[]) {
  for (const name of names) {
    if (!markups.has(name) && !loading.has(name)) void loadIcon(name)
  }
}

export function getIconMarkup(name: string) {
  return markups.get(name)
}

export const subscribeToIcons = iconListeners.subscribe

async function loadIcon(name: string) {
  loading.add(name)
  try {
    const response = await fetchInTime(`${settings.apiHost}/static/icons/${name}.svg`)
    if (response.ok) markups.set(name, await response.text())
    else captureWarning(`[BrimoIcon] ${name} -> HTTP ${response.status}`)
  } catch (error) {
    captureWarning(`[BrimoIcon] Failed to load ${name}`, error)
  }
  // This also runs after a failure, so a later prefetch can try the name again.
  loading.delete(name)
  iconListeners.notify()
}
