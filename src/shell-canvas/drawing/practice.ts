/*
 * Draws the practice card with its tilted word cards, close button and optional subtitle dot. The
 * word cards and the header have opacities of their own, so one can fade while the other appears,
 * and the opacity of the shell applies to everything together. The contents are clipped to the
 * rounded box, whose size comes from the geometry.
 */
import { BUTTON_SIZE } from '../geometry/layout'
import type { PracticeShell } from '../geometry/practiceShell'
import { blue, faintWhite, halfWhite, white } from './colors'
import { closeGlyph, drawGlyph } from './glyphs'
import { drawShadow, fillBox, type Pen, withOpacity, withRoundedClip, withTransform } from './pen'
import { drawTutorPills } from './tutorPills'

const WORD_CARD = { width: 142, height: 182, radius: 24 }
const WORD_CARD_BOX = { x: 0, y: 0, width: WORD_CARD.width, height: WORD_CARD.height }
const PIVOT = { x: WORD_CARD.width / 2, y: WORD_CARD.height / 2 }
const TUTOR_PILLS = {
  heights: [22.18, 29.112, 29.112, 16.635],
  width: 16.635,
  distance: 19.262,
  left: 33.7895,
  middle: 69.556,
}
const CLOSE_SIZE = 20

function drawWordCards(pen: Pen, card: PracticeShell['card']) {
  'worklet'
  // The back card is very faint: the alpha of `halfWhite`, 0.5, times 0.8 gives 0.4.
  withTransform(pen, { x: card.x + card.width * 0.42, y: card.y + 31, degrees: -0.28, pivot: PIVOT }, () =>
    fillBox(pen, WORD_CARD_BOX, WORD_CARD.radius, halfWhite, 0.8),
  )
  // Drawn second to lie on top. In a card 300 wide it starts at 132, only 6 to the right of the
  // back card.
  withTransform(pen, { x: card.x + card.width * 0.44, y: card.y + 25, degrees: 5.79, pivot: PIVOT }, () => {
    drawShadow(pen, WORD_CARD_BOX)
    fillBox(pen, WORD_CARD_BOX, WORD_CARD.radius, white)
    drawTutorPills(pen, TUTOR_PILLS)
  })
}

/** Draws the practice card, which grows into the blue background of the practice. */
export function drawPractice(pen: Pen, shell: PracticeShell, hasSubtitle: boolean) {
  'worklet'
  withOpacity(pen, shell.opacity, shell.box, () => {
    // Drawn before the clip, which would cut off the shadow outside the box.
    drawShadow(pen, shell.box, shell.shadowOpacity)
    fillBox(pen, shell.box, shell.radius, blue)
    withRoundedClip(pen, shell.box, shell.radius, () => {
      withOpacity(pen, shell.cardOpacity, shell.card, () => drawWordCards(pen, shell.card))
      const { x, y } = shell.closeButton
      fillBox(pen, { x, y, width: BUTTON_SIZE, height: BUTTON_SIZE }, BUTTON_SIZE / 2, faintWhite, shell.headerOpacity)
      const inset = (BUTTON_SIZE - CLOSE_SIZE) / 2
      drawGlyph(pen, closeGlyph, { x: x + inset, y: y + inset, size: CLOSE_SIZE }, white, shell.headerOpacity)
      // Only leaves this callback, so the clip and the layer are still restored. Anything drawn
      // below this line depends on the subtitle.
      if (!hasSubtitle) return
      const dot = shell.subtitleDot
      // The position is the centre of the dot, and a box of 4 with radius 2 is a circle.
      fillBox(pen, { x: dot.x - 2, y: dot.y - 2, width: 4, height: 4 }, 2, halfWhite, shell.headerOpacity)
    })
  })
}
