import { createClient } from '@supabase/supabase-js'

const address = process.env.SANDBOX_ADDRESS

export async function request(method: string, path: string, body?: unknown, token?: string) {
  const response = await fetch(address + path, {
    method,
    headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
    body: body === undefined ? undefined : JSON.stringify(body),
  })
  const text = await response.text()
  return { status: response.status, body: text && JSON.parse(text) }
}

let clients = 0

/** Creates a Supabase client like the app's. Each client is a separate device. */
export const createBackendClient = () =>
  createClient(`${address}/backend`, 'sandbox', { auth: { persistSession: false, storageKey: `device-${++clients}` } })

/** Creates a learner with a session, and a function that calls the app's API as that learner. */
export async function createLearner(options: object = {}) {
  const { body } = await request('POST', '/control/learners', options)
  const token: string = body.session.access_token
  return {
    id: body.session.user.id as string,
    session: body.session,
    api: (method: string, path: string, sent?: unknown) => request(method, `/api${path}`, sent, token),
  }
}
