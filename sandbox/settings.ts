/** Every setting of the sandbox, with the value it has on a developer's machine. */
export const settings = {
  port: Number(process.env.PORT ?? 8080),
  /** Only this machine can connect, unless told otherwise (a phone in the same network needs 0.0.0.0). */
  host: process.env.HOST ?? '127.0.0.1',
  /** The exported app. */
  appFolder: process.env.APP_FOLDER ?? 'dist/web',
  /** Database and signing key. Delete it to start afresh. */
  dataFolder: process.env.SANDBOX_DATA ?? '.sandbox',
  /** Short, so that refreshing is part of every day's work: the client does it two minutes before the end. */
  sessionSeconds: Number(process.env.SESSION_SECONDS ?? 180),
}
