/*
 * Subscribes to the room's messages and turns four types of them into store changes; other types
 * are ignored. A new item is added or replaces one, later updates change its text or feedback by
 * id, and `session_initialized` replaces the whole list. Single items and those of a session go
 * through the same `toMessage`, so both get ids and roles in the same way.
 */
import { useEffect } from 'react'
import { OfferedVocabItemSchema } from '@/core/records/vocabulary'
import { readMessageData } from '../room/readMessageData'
import {
  FeedbackUpdateSchema,
  SessionInitializedPayloadSchema,
  TranscriptItemSchema,
  TranscriptUpdateSchema,
  type VoiceRoomMessage,
} from '../room/roomMessages'
import type { VoiceRoomOperations } from '../room/VoiceRoomClient'
import { type LiveTranscriptMessage, useLiveTranscriptStore } from '../tutor/useLiveTranscriptStore'

/** Copies the agent's transcript and word bank into `useLiveTranscriptStore`. */
export function useLiveTranscript({ onData }: Pick<VoiceRoomOperations, 'onData'>) {
  useEffect(() => onData(createTranscriptWriter()), [onData])
}

function createTranscriptWriter() {
  // Starts at 0 for each subscription, so an id made here also contains the time.
  let itemsSeen = 0

  function toMessage(data: unknown): LiveTranscriptMessage | undefined {
    // Counted before the checks, so dropped items use up a number too. It keeps ids apart that are
    // made within the same millisecond.
    const number = itemsSeen++
    const item = readMessageData(TranscriptItemSchema, 'transcript item', data)
    if (item?.role !== 'assistant' && item?.role !== 'user') return undefined
    return {
      id: item.id ?? `local-${number}-${Date.now()}`,
      role: item.role === 'assistant' ? 'brimo' : 'user',
      isFinal: item.transcript !== undefined,
      text: item.transcript ?? '',
      feedback: item.feedback,
    }
  }

  return ({ type, data }: VoiceRoomMessage) => {
    const { appendOrReplace, patchText, setFeedback, clearMessages } = useLiveTranscriptStore.getState()
    switch (type) {
      case 'new_conversation_item': {
        const message = toMessage(data)
        if (message) appendOrReplace(message)
        return
      }
      case 'update_convo_transcript': {
        const update = readMessageData(TranscriptUpdateSchema, type, data)
        if (update) patchText(update.id, update.transcript)
        return
      }
      case 'update_user_response_feedback': {
        const update = readMessageData(FeedbackUpdateSchema, type, data)
        if (update) setFeedback(update.id, update.feedback)
        return
      }
      case 'session_initialized': {
        // If the payload does not match the schema, both values are undefined and the store stays
        // as it is. An empty transcript still clears the messages, but a missing one keeps them.
        const { transcript, word_bank } = SessionInitializedPayloadSchema.safeParse(data).data ?? {}
        // `readOfferedWord` returns an empty array for an unreadable word, so `flatMap` drops just
        // that word.
        if (word_bank) useLiveTranscriptStore.setState({ wordBank: word_bank.flatMap(readOfferedWord) })
        if (!transcript) return
        clearMessages()
        for (const message of transcript.map(toMessage)) {
          if (message) appendOrReplace(message)
        }
      }
    }
  }
}

const readOfferedWord = (word: unknown) => readMessageData(OfferedVocabItemSchema, 'word_bank', word) ?? []
