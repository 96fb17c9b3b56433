/** Returns a function that calls `load` once for each key. After a failure, the next call tries again. */
export function loadOnce<Value, Key = void>(load: (key: Key) => Promise<Value>) {
  const cache = new Map<Key, Promise<Value>>()
  return (key: Key) => {
    const known = cache.get(key)
    if (known) return known
    const loading = load(key)
    cache.set(key, loading)
    loading.catch(() => cache.delete(key))
    return loading
  }
}
