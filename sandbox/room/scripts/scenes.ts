import type { Conversation } from '../../conversations.ts'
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

/** Subjects that are wider than one scene. */
const SUBJECTS = [
  { fits: /food|\beat|meal|breakfast|lunch/i, scenes: [cafe, market, cooking] },
  { fits: /travel|\btrip|touris|airport/i, scenes: [hotel, train, directions, holiday] },
]

/** Those that the text names come before those of its wider subject: "travel by train". */
export function scenesAbout(text: string) {
  const suits = ({ fits }: { fits: RegExp }) => fits.test(text)
  return [...SCENES.filter(suits), ...SUBJECTS.filter(suits).flatMap(({ scenes }) => scenes)]
}

/** Looks at the title before the description; everyday talk suits everything. */
export function findScene(...about: (string | null | undefined)[]): Scene {
  return about.flatMap((text) => scenesAbout(text ?? ''))[0] ?? everyday
}

/** What a talk plays, and takes its words from. */
export const sceneOf = ({ title, details }: Pick<Conversation, 'title' | 'details'>) =>
  findScene(title, details.scenario, details.goal)
