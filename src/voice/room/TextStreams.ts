import type { Room, TextStreamReader } from 'livekit-client'
import { callSafely } from '@/core/listeners'
import { SUBTITLES_TOPIC, type SubtitleChunk, SubtitleChunkSchema } from './roomMessages'
import type { TextStreamHandler } from './VoiceRoomClient'

/** Reads the agent's text streams. Keeps the handlers, because each new room needs them again. */
export class TextStreams {
  private readonly handlers = new Map<string, TextStreamHandler>()
  private onSubtitles: ((chunk: SubtitleChunk) => void) | undefined

  setHandler(topic: string, handler: TextStreamHandler) {
    this.handlers.set(topic, handler)
  }

  removeHandler(topic: string, handler: TextStreamHandler, room: Room | undefined) {
    if (this.handlers.get(topic) !== handler) return
    this.handlers.delete(topic)
    room?.unregisterTextStreamHandler(topic)
  }

  setSubtitleHandler(handler: (chunk: SubtitleChunk) => void) {
    this.onSubtitles = handler
    return () => {
      if (this.onSubtitles === handler) this.onSubtitles = undefined
    }
  }

  install(room: Room) {
    this.uninstall(room)
    register(room, SUBTITLES_TOPIC, (reader) => this.readSubtitles(reader))
    for (const [topic, handler] of this.handlers) {
      register(room, topic, async (reader) => {
        const text = await reader.readAll()
        callSafely(handler, HANDLER_FAILED, text, reader.info.attributes ?? {})
      })
    }
  }

  uninstall(room: Room) {
    for (const topic of [SUBTITLES_TOPIC, ...this.handlers.keys()]) {
      room.unregisterTextStreamHandler(topic)
    }
  }

  private async readSubtitles(reader: TextStreamReader) {
    for await (const piece of reader) {
      const chunk = parseSubtitles(piece)
      if (chunk && this.onSubtitles) callSafely(this.onSubtitles, HANDLER_FAILED, chunk)
    }
  }
}

const HANDLER_FAILED = '[useLiveKit] Text stream handler failed'

function register(room: Room, topic: string, read: (reader: TextStreamReader) => Promise<void>) {
  room.registerTextStreamHandler(topic, (reader) => {
    // Reading fails when the room is lost. The rest of the text is not needed then.
    read(reader).catch(() => {})
  })
}

/** Parses one piece of the subtitles, which is a complete JSON object. Returns undefined if it is invalid. */
function parseSubtitles(piece: string) {
  try {
    return SubtitleChunkSchema.safeParse(JSON.parse(piece)).data
  } catch {
    return undefined
  }
}
