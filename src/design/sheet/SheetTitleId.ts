import { createContext } from 'react'

/** Where a screen reader finds the name of a sheet: at its title. */
export const SheetTitleId = createContext<string | undefined>(undefined)
