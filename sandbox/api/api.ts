import { Hono } from 'hono'
import { requireLearner } from './learner.ts'
import { user } from './user.ts'

/** The app's own HTTP API. */
export const api = new Hono()

api.get('/app-status', (context) => context.json({ status: 'ok', title: '', message: '' }))

api.use(requireLearner)
api.route('/', user)
