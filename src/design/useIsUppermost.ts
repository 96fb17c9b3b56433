import { useEffect, useState } from 'react'
import { create } from 'zustand'

const usePortals = create<{ portals: object[] }>()(() => ({ portals: [] }))

/** For components that are rendered in every window, such as toasts. Returns true only in the newest window. */
export function useIsUppermost() {
  const [self] = useState(() => ({}))
  useEffect(() => {
    usePortals.setState(({ portals }) => ({ portals: [...portals, self] }))
    return () => usePortals.setState(({ portals }) => ({ portals: portals.filter((portal) => portal !== self) }))
  }, [self])
  return usePortals(({ portals }) => portals.at(-1) === self)
}
