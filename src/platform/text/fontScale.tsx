import { createContext, type ReactNode, useContext } from 'react'
import { PixelRatio, useWindowDimensions } from 'react-native'

/** The system's text size when the app started. 1 is the system's default. */
export const initialFontScale = PixelRatio.getFontScale()

const FontScaleContext = createContext(initialFontScale)

/** The system's text size, also after the user has changed it while the app runs. */
export const useFontScale = () => useContext(FontScaleContext)

/** Listens to the system once for all texts of the app. */
export const FontScaleProvider = ({ children }: { children: ReactNode }) => (
  <FontScaleContext value={useWindowDimensions().fontScale}>{children}</FontScaleContext>
)

/** Keeps texts at `initialFontScale`, for those on a drawing whose measures are computed when the app starts. */
export const InitialFontScale = ({ children }: { children: ReactNode }) => (
  <FontScaleContext value={initialFontScale}>{children}</FontScaleContext>
)
