import { cafe } from './scenes/cafe.ts'
import { directions } from './scenes/directions.ts'
import { everyday } from './scenes/everyday.ts'
import { hotel } from './scenes/hotel.ts'
import { market } from './scenes/market.ts'
import { meeting } from './scenes/meeting.ts'
import { plans } from './scenes/plans.ts'
import type { Scene } from './script.ts'

export const SCENES: Scene[] = [cafe, hotel, market, directions, plans, meeting, everyday]

/** The first scene that suits a title or description; everyday talk suits them all. */
export function findScene(about: string): Scene {
  return SCENES.find(({ fits }) => fits.test(about)) ?? everyday
}
