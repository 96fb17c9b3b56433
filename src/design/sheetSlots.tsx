import { createContext, type DependencyList, type ReactElement, type ReactNode, use, useEffect } from 'react'

type SetElement = (element: ReactElement | null) => void

const HeaderSlot = createContext<SetElement | null>(null)
const FooterSlot = createContext<SetElement | null>(null)

type SlotProviderProps = { children: ReactNode; onChange: SetElement }

/**
 * For a sheet in several steps: its owner keeps the header and the footer in its state,
 * and each step names its own from inside the sheet.
 */
export function HeaderSlotProvider({ children, onChange }: SlotProviderProps) {
  return <HeaderSlot value={onChange}>{children}</HeaderSlot>
}

export function FooterSlotProvider({ children, onChange }: SlotProviderProps) {
  return <FooterSlot value={onChange}>{children}</FooterSlot>
}

/** Shows `header` above the sheet while the calling view is there; replaced when `deps` change. */
export function useSheetHeader(header: ReactElement, deps: DependencyList) {
  useSlot(use(HeaderSlot), header, deps)
}

export function useSheetFooter(footer: ReactElement, deps: DependencyList) {
  useSlot(use(FooterSlot), footer, deps)
}

function useSlot(setElement: SetElement | null, element: ReactElement, deps: DependencyList) {
  // The element is new in every render: only the caller knows when it differs.
  useEffect(() => {
    setElement?.(element)
    return () => setElement?.(null)
  }, [setElement, ...deps])
}
