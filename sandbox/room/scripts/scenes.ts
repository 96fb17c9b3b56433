import type { Conversation } from '../../conversationTypes.ts'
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

/** Sorted by priority: `findScene` returns the first match. */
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

/** Broad subjects, which match several scenes. */
const SUBJECTS = [
  { fits: /food|\beat|meal|breakfast|lunch/i, scenes: [cafe, market, cooking] },
  { fits: /travel|\btrip|touris|airport/i, scenes: [hotel, train, directions, holiday] },
]

/** Returns all scenes that match the text, specific ones first: "travel by train" starts with the train. */
export function scenesAbout(text: string) {
  const matchesText = ({ fits }: { fits: RegExp }) => fits.test(text)
  return [...SCENES.filter(matchesText), ...SUBJECTS.filter(matchesText).flatMap(({ scenes }) => scenes)]
}

/** Returns the scene for the first text that matches any. Default: `everyday`. */
export function findScene(...about: (string | null | undefined)[]): Scene {
  return about.flatMap((text) => scenesAbout(text ?? ''))[0] ?? everyday
}

/** Returns the scene of a conversation, which also determines its words. */
export const sceneOf = ({ title, details }: Pick<Conversation, 'title' | 'details'>) =>
  findScene(title, details.scenario, details.goal)
