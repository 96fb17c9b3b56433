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

/** Returns whether a sheet is open. Each sheet is a window of its own, above the window of the screens. */
export const useIsSheetOpen = () => usePortals(({ portals }) => portals.length > 1)
