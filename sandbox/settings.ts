/** Settings of the sandbox, with their defaults for development. */
export const settings = {
  port: Number(process.env.PORT ?? 8080),
  /** By default, only this machine can connect. Phones in the same network need 0.0.0.0. */
  host: process.env.HOST ?? '127.0.0.1',
  /** Folder of the exported app. */
  appFolder: process.env.APP_FOLDER ?? 'dist/web',
  /** Holds the database and the signing key. Delete it to reset the sandbox. */
  dataFolder: process.env.SANDBOX_DATA ?? '.sandbox',
  /** Short, so that every day's work tests the refresh. The client refreshes about 2 minutes before the end. */
  sessionSeconds: Number(process.env.SESSION_SECONDS ?? 180),
  /** Address of a real LiveKit server, such as ws://localhost:7880. If empty, the sandbox acts as the server itself. */
  liveKitAddress: process.env.LIVEKIT_URL ?? '',
  /** By default, the key of `livekit-server --dev`. */
  liveKitKey: process.env.LIVEKIT_API_KEY ?? 'devkey',
  liveKitSecret: process.env.LIVEKIT_API_SECRET ?? 'secret',
}

/** Settings that a request to `/control` can change. */
export const liveSettings = {
  /** PostHog's feature flags. `v5` chooses the generation of screens. */
  flags: { v5: 'test' } as Record<string, string | boolean>,
  /** Notice at the top of the classic screens. With the status "ok" there is none. */
  appStatus: { status: 'ok', title: '', message: '' },
  /** Speeds up the tutor's speech, to get through long conversations quickly. 1 is the normal pace. */
  tutorPace: 1,
}
