import { Hono } from 'hono'
import { z } from 'zod'
import { fail, readBody } from '../httpErrors.ts'
import { readMessages } from './messageLog.ts'
import { findRoom } from './rooms.ts'

const Order = z.strictObject({
  action: z.enum(['cut', 'delete', 'agentLeaves', 'end', 'send']),
  /** Message that the tutor sends, for the action `send`. */
  message: z.object({ type: z.string(), data: z.unknown().optional() }).optional(),
  /** Id of the conversation. Default: the latest one. */
  conversation: z.number().optional(),
})

/** Reads the messages of a room and simulates faults, for tests and for trying things out. */
export const roomControl = new Hono()

roomControl.get('/messages', (context) => {
  const id = context.req.query('conversation')
  return context.json(readMessages(id === undefined ? undefined : Number(id)))
})

roomControl.post('/', async (context) => {
  const { action, message, conversation } = await readBody(context, Order)
  const room = findRoom(conversation) ?? fail(404, 'No such room')
  if (action === 'cut') room.cutConnection()
  if (action === 'delete') room.delete()
  if (action === 'agentLeaves') room.dismissTutor()
  if (action === 'end') await room.tutor?.onMessage('end_conversation', {})
  if (action === 'send' && message) room.send(message.type, message.data)
  return context.json({ conversation: room.conversationId })
})
