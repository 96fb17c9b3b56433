type LoggedMessage = {
  conversation: number
  from: 'app' | 'agent'
  type: string
  data?: unknown
}

const MAX_MESSAGES = 1000
const messages: LoggedMessage[] = []

/** Keeps the latest messages of all rooms, so that tests can check them. */
export function logMessage(message: LoggedMessage) {
  const isSecret = message.type === 'token_update'
  messages.push(isSecret ? { ...message, data: undefined } : message)
  if (messages.length > MAX_MESSAGES) messages.shift()
}

/** Returns the messages of one conversation. Default: the latest conversation. */
export function readMessages(conversation = messages.at(-1)?.conversation) {
  return messages.filter((message) => message.conversation === conversation)
}
