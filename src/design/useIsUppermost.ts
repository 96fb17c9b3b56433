import { useEffect, useState } from 'react'
import { create } from 'zustand'

const usePortals = create<{ portals: object[] }>()(() => ({ portals: [] }))

/** For what stands in every window, and shall show only in the uppermost. */
export function useIsUppermost() {
  const [self] = useState(() => ({}))
  useEffect(() => {
    usePortals.setState(({ portals }) => ({ portals: [...portals, self] }))
    return () => usePortals.setState(({ portals }) => ({ portals: portals.filter((portal) => portal !== self) }))
  }, [self])
  return usePortals(({ portals }) => portals.at(-1) === self)
}
