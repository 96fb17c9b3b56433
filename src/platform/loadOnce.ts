/** Loads each thing once for all who ask. They are told of a failure, and the next one to ask tries again. */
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
