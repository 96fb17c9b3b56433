/** Returns a function that calls `load` once for each key. After a failure, the next call tries again. */
export function loadOnce<Value, Key = void>(load: (key: Key) => Promise<Value>) {
  const held = new Map<Key, Promise<Value>>()
  return (key: Key) => {
    const known = held.get(key)
    if (known) return known
    const loading = load(key)
    held.set(key, loading)
    loading.catch(() => held.delete(key))
    return loading
  }
}
