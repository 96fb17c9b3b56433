type LoggedMessage = {
  conversation: number
  from: 'app' | 'agent'
  type: string
  data?: unknown
}

const LONGEST_LOG = 1000
const messages: LoggedMessage[] = []

/** Keeps the last messages of all rooms, so that a walk through the app can be checked against them. */
export function logMessage(message: LoggedMessage) {
  const isSecret = message.type === 'token_update'
  messages.push(isSecret ? { ...message, data: undefined } : message)
  if (messages.length > LONGEST_LOG) messages.shift()
}

/** Those of one conversation; of the latest one if none is named. */
export function readMessages(conversation = messages.at(-1)?.conversation) {
  return messages.filter((message) => message.conversation === conversation)
}
