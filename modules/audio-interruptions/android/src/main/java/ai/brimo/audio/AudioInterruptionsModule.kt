package ai.brimo.audio

import android.content.Context
import android.media.AudioManager
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Holds the phone's sound during a conversation, and tells when a call or another app takes it. */
@Suppress("DEPRECATION") // The newer request needs Android 8, and does no more.
class AudioInterruptionsModule : Module() {
  private val audio
    get() = appContext.reactContext?.getSystemService(Context.AUDIO_SERVICE) as? AudioManager

  private val listener = AudioManager.OnAudioFocusChangeListener { change ->
    // Android reports no end after AUDIOFOCUS_LOSS, as when the learner starts music: the conversation goes on beside it.
    when (change) {
      AudioManager.AUDIOFOCUS_LOSS_TRANSIENT -> report("began", shouldResume = false)
      AudioManager.AUDIOFOCUS_GAIN -> report("ended", shouldResume = true)
    }
  }

  private fun report(type: String, shouldResume: Boolean) {
    sendEvent("onAudioInterruption", mapOf("type" to type, "shouldResume" to shouldResume))
  }

  private fun stop() {
    audio?.abandonAudioFocus(listener)
  }

  override fun definition() = ModuleDefinition {
    Name("AudioInterruptions")
    Events("onAudioInterruption")
    Function("start") {
      audio?.requestAudioFocus(listener, AudioManager.STREAM_MUSIC, AudioManager.AUDIOFOCUS_GAIN)
      Unit
    }
    Function("stop") { stop() }
    OnDestroy { stop() }
  }
}
