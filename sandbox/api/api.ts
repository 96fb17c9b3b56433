/*
 * Puts the API together in an order that decides what runs for a request, because Hono goes
 * through middleware and routes as they are registered. Routes above `requireLearner` answer
 * without an access token. Those below it can rely on `caller` and `asCaller`, which
 * `translateCourseTexts` also needs to look up the native language.
 */
import { Hono } from 'hono'
import { liveSettings } from '../settings.ts'
import { conversations } from './conversations.ts'
import { history } from './history.ts'
import { icons } from './icons.ts'
import { language } from './language.ts'
import { requireLearner, translateCourseTexts } from './learner.ts'
import { plan, planDraft } from './plan.ts'
import { practice } from './practice.ts'
import { results } from './results.ts'
import { suggestions } from './suggestions.ts'
import { topics } from './topics.ts'
import { user } from './user.ts'
import { words } from './words.ts'

/** The app's own HTTP API. */
export const api = new Hono()

api.get('/app-status', (context) => context.json(liveSettings.appStatus))
api.route('/static/icons', icons)
api.route('/', planDraft)

api.use(requireLearner)
// Registered before `translateCourseTexts`, which would also translate a learner's own words and sentences.
api.route('/', language)
api.route('/', words)
api.use(translateCourseTexts)
for (const area of [user, practice, plan, conversations, history, results, suggestions, topics]) api.route('/', area)
