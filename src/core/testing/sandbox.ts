import { useAuth } from '../account/useAuth'
import { supabase } from '../backend'

/** For tests that need a server. One sandbox serves all tests of a run, see jest/sandbox.cjs. */
export function startSandbox() {
  beforeAll(async () => {
    while (!(await fetch(`${location.origin}/control`).catch(() => null)))
      await new Promise((resolve) => setTimeout(resolve, 100))
  }, 120_000)
}

/**
 * The id of the learner who signed in last. Simulated errors apply only to this learner, because other tests run at
 * the same time.
 */
let learner: string | undefined

export async function control(path: string, body: object) {
  const canChooseLearner = /^\/(faults|sockets)$/.test(path)
  const answer = await fetch(`${location.origin}/control${path}`, {
    method: 'POST',
    body: JSON.stringify(canChooseLearner ? { learner, ...body } : body),
  })
  return answer.json()
}

/** Makes the next request to `path` fail, take longer, or return invalid data. */
export function failNext(path: string, fault: { status?: number; delay?: number; broken?: boolean; times?: number }) {
  return control('/faults', { path, ...fault })
}

/**
 * Signs in a new learner who has an account and a plan. With "returning", the learner has also practiced for some
 * weeks. Returns the learner's id.
 */
export async function signInLearner(kind: 'new' | 'returning' = 'new') {
  const { session } = await control('/learners', { kind })
  await supabase.auth.setSession(session)
  useAuth.setState({ session })
  learner = session.user.id as string
  return learner
}

/** Records the app's requests from now on, as "GET /api/user". */
export function watchRequests() {
  const requests: { call: string; authorization: string | null; at: number }[] = []
  const original = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementation((input, init) => {
    const request = new Request(input, init)
    const call = `${request.method} ${new URL(request.url).pathname}`
    requests.push({ call, authorization: request.headers.get('Authorization'), at: Date.now() })
    return original(input, init)
  })
  return requests
}
