import { createContext, type DependencyList, type ReactElement, type ReactNode, use, useEffect } from 'react'

type SetElement = (element: ReactElement | null) => void

const HeaderSlot = createContext<SetElement | null>(null)
const FooterSlot = createContext<SetElement | null>(null)

type SlotProviderProps = { children: ReactNode; onChange: SetElement }

/**
 * For a sheet with several steps. Each step sets the header and footer of the sheet with `useSheetHeader` and
 * `useSheetFooter`. The component that renders the sheet gets them in `onChange`, and stores them in its state.
 */
export function HeaderSlotProvider({ children, onChange }: SlotProviderProps) {
  return <HeaderSlot value={onChange}>{children}</HeaderSlot>
}

export function FooterSlotProvider({ children, onChange }: SlotProviderProps) {
  return <FooterSlot value={onChange}>{children}</FooterSlot>
}

/**
 * Shows `header` in the sheet while the calling component is mounted. Updates it when `deps` change. Give each step's
 * header its own `key`, so that the keyboard focus moves on to the new title.
 */
export function useSheetHeader(header: ReactElement, deps: DependencyList) {
  useSlot(use(HeaderSlot), header, deps)
}

export function useSheetFooter(footer: ReactElement | null, deps: DependencyList) {
  useSlot(use(FooterSlot), footer, deps)
}

function useSlot(setElement: SetElement | null, element: ReactElement | null, deps: DependencyList) {
  // `element` is a new object in every render, so it can't be a dependency. Callers pass `deps` instead.
  useEffect(() => {
    setElement?.(element)
    return () => setElement?.(null)
  }, [setElement, ...deps])
}
