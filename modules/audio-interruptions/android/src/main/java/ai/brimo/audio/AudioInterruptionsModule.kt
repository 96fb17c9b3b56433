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
    // A short sound of others only makes ours quieter.
    if (change != AudioManager.AUDIOFOCUS_LOSS_TRANSIENT_CAN_DUCK) {
      val isBack = change == AudioManager.AUDIOFOCUS_GAIN
      sendEvent("onAudioInterruption", mapOf("type" to if (isBack) "ended" else "began", "shouldResume" to isBack))
    }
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
