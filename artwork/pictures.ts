/*
 * Renders the app icons and the splash picture by letting a Chromium browser draw SVG and taking
 * screenshots. One page is reused for all entries of the table: it gets the entry's size, then its
 * content, and the screenshot is stored under the entry's key. Colours come from the animated
 * tutor's palette, so a change there also reaches the pictures.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findBrowser } from '../journeys/browser.ts'
import { colors } from './brimo.ts'

const { blue, yellow, pink, ink, white } = colors

/** Brimo as SVG, 138 wide and 66 high. */
const brimoSvg = `
  <g fill="${blue}"><circle cx="13" cy="42" r="13"/><circle cx="125" cy="42" r="13"/></g>
  <path fill="${yellow}" d="M69 0h-5C45 0 32 14 32 33s13 33 32 33h5Z"/>
  <path fill="${pink}" d="M69 0h5c19 0 32 14 32 33S93 66 74 66h-5Z"/>
  <g fill="${ink}"><ellipse cx="54" cy="23" rx="5" ry="7.5"/><ellipse cx="84" cy="23" rx="5" ry="7.5"/></g>
  <path fill="none" stroke="${ink}" stroke-width="3" stroke-linecap="round" d="M60 39q9 10 18 0"/>`

/** Brimo in white with a cut-out face, for icons that the system colours. */
const whiteBrimoSvg = `
  <mask id="face"><rect width="138" height="66" fill="white"/>
    <ellipse cx="54" cy="23" rx="6" ry="9"/><ellipse cx="84" cy="23" rx="6" ry="9"/>
    <path fill="none" stroke="black" stroke-width="5" stroke-linecap="round" d="M60 39q9 10 18 0"/></mask>
  <g fill="white" mask="url(#face)"><circle cx="13" cy="42" r="13"/><circle cx="125" cy="42" r="13"/>
    <path d="M64 0C45 0 32 14 32 33s13 33 32 33h10c19 0 32-14 32-33S93 0 74 0Z"/></g>`

/**
 * `widthShare` is the width of the drawing, relative to the picture. Phones crop the adaptive icon, so it needs a
 * margin.
 */
const pictures = {
  icon: { drawing: brimoSvg, size: 1024, widthShare: 0.76, background: white },
  'adaptive-icon': { drawing: brimoSvg, size: 1024, widthShare: 0.56, background: 'transparent' },
  'monochrome-icon': { drawing: whiteBrimoSvg, size: 432, widthShare: 0.56, background: 'transparent' },
  'notification-icon': { drawing: whiteBrimoSvg, size: 96, widthShare: 0.95, background: 'transparent' },
  splash: { drawing: brimoSvg, size: 828, widthShare: 1, background: 'transparent' },
}

/** Writes the app icons and the splash picture. */
export async function writePictures(folder: URL) {
  mkdirSync(folder, { recursive: true })
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage()
  for (const [name, { drawing, size, widthShare, background }] of Object.entries(pictures)) {
    // The screenshot covers just the viewport, so this size decides the size of the picture.
    await page.setViewportSize({ width: size, height: size })
    // The width is a share of the page, and the viewBox keeps the ratio of 138 to 66. For `icon`,
    // 76% of 1024 gives a drawing about 778 wide and 372 high, which the grid centres.
    await page.setContent(`<body style="margin:0;height:100vh;display:grid;place-items:center;background:${background}">
      <svg viewBox="0 0 138 66" width="${widthShare * 100}%">${drawing}</svg>`)
    // Without `omitBackground`, the browser would put white behind pages whose background is
    // transparent. The body of `icon` paints its own white, so that picture stays opaque.
    writeFileSync(new URL(`${name}.png`, folder), await page.screenshot({ omitBackground: true }))
    console.log(`${name}.png  ${size} x ${size}`)
  }
  await browser.close()
}
