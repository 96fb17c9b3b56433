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
