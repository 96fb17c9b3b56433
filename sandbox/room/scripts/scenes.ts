import { appointment } from './scenes/appointment.ts'
import { cafe } from './scenes/cafe.ts'
import { cooking } from './scenes/cooking.ts'
import { directions } from './scenes/directions.ts'
import { everyday } from './scenes/everyday.ts'
import { film } from './scenes/film.ts'
import { holiday } from './scenes/holiday.ts'
import { home } from './scenes/home.ts'
import { hotel } from './scenes/hotel.ts'
import { market } from './scenes/market.ts'
import { meeting } from './scenes/meeting.ts'
import { neighbours } from './scenes/neighbours.ts'
import { pharmacy } from './scenes/pharmacy.ts'
import { plans } from './scenes/plans.ts'
import { printer } from './scenes/printer.ts'
import { train } from './scenes/train.ts'
import { work } from './scenes/work.ts'
import { yesterday } from './scenes/yesterday.ts'
import type { Scene } from './script.ts'

/** The first that fits is played. */
export const SCENES: Scene[] = [
  cafe,
  market,
  hotel,
  train,
  directions,
  cooking,
  pharmacy,
  appointment,
  printer,
  neighbours,
  home,
  yesterday,
  film,
  holiday,
  work,
  plans,
  meeting,
  everyday,
]

/** Looks at the title before the description; everyday talk suits everything. */
export function findScene(...about: (string | null | undefined)[]): Scene {
  for (const text of about) {
    const scene = SCENES.find(({ fits }) => fits.test(text ?? ''))
    if (scene) return scene
  }
  return everyday
}
