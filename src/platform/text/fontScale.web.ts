import type { ReactNode } from 'react'

const BROWSER_DEFAULT = 16

/** The browser's text size, which sizes in pixels do not follow by themselves. 1 is the browser's default. */
export const initialFontScale =
  Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / BROWSER_DEFAULT || 1

/** Browsers report no change of their text size: it applies after a reload. */
export const useFontScale = () => initialFontScale

export const InitialFontScale = ({ children }: { children: ReactNode }) => children
