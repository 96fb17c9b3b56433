import { createContext } from 'react'

/** Id for the title of a sheet, which screen readers use as the name of the sheet. */
export const SheetTitleId = createContext<string | undefined>(undefined)
