/*
 * Times named operations with Firebase, with at most one running trace per name. `startTrace`
 * stores a trace in `running`, and `stopTrace` takes it out, adds the final attributes and stops
 * it. Failures of these steps are only logged.
 */
import { getApps } from '@react-native-firebase/app'
import { getPerformance, type PerformanceTrace, trace } from '@react-native-firebase/perf'

type Attributes = Record<string, string>

const running = new Map<string, PerformanceTrace>()

/** Starts to measure on learners' phones how long something takes. Ends a running trace with the same name. */
export function startTrace(name: string, attributes: Attributes) {
  stopTrace(name)
  if (getApps().length === 0) return
  try {
    const started = trace(getPerformance(), name)
    started.start()
    setAttributes(started, attributes)
    // Stored last, so `stopTrace` never finds a trace that failed to start.
    running.set(name, started)
  } catch (error) {
    console.warn(`[performance] Failed to start ${name}`, error)
  }
}

export function stopTrace(name: string, attributes: Attributes = {}) {
  const stopped = running.get(name)
  if (!stopped) return
  // Removed before the calls that may throw, so a failed stop leaves no old trace behind.
  running.delete(name)
  try {
    setAttributes(stopped, attributes)
    stopped.stop()
  } catch (error) {
    console.warn(`[performance] Failed to stop ${name}`, error)
  }
}

function setAttributes(target: PerformanceTrace, attributes: Attributes) {
  for (const [name, value] of Object.entries(attributes)) target.putAttribute(name, value)
}
