package ai.brimo.audio

import android.content.Context
import android.media.AudioManager
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.delay

/** Holds the audio focus during a conversation, and reports when a call or another app interrupts it. */
@Suppress("DEPRECATION") // The newer `AudioFocusRequest` needs Android 8 and has no advantage here.
class AudioInterruptionsModule : Module() {
  private val audio
    get() = appContext.reactContext?.getSystemService(Context.AUDIO_SERVICE) as? AudioManager

  private var isInterrupted = false

  /**
   * The audio focus to request: AUDIOFOCUS_GAIN stops the music of other apps, AUDIOFOCUS_GAIN_TRANSIENT_MAY_DUCK makes
   * it quieter.
   */
  private var focus = AudioManager.AUDIOFOCUS_GAIN

  private val listener = AudioManager.OnAudioFocusChangeListener { change ->
    when (change) {
      AudioManager.AUDIOFOCUS_LOSS_TRANSIENT -> report(interrupted = true)
      AudioManager.AUDIOFOCUS_GAIN -> report(interrupted = false)
      // Another app has taken the audio focus for good, for example to play music. AUDIOFOCUS_GAIN never follows.
      // So if the conversation was interrupted (the voice assistant may have started the music), continue it now, beside
      // the music. Without a new request, a later call would not be reported.
      AudioManager.AUDIOFOCUS_LOSS -> if (isInterrupted) {
        focus = AudioManager.AUDIOFOCUS_GAIN_TRANSIENT_MAY_DUCK
        requestFocus()
        report(interrupted = false)
      }
    }
  }

  private fun requestFocus() {
    audio?.requestAudioFocus(listener, AudioManager.STREAM_MUSIC, focus)
  }

  private fun report(interrupted: Boolean) {
    isInterrupted = interrupted
    val type = if (interrupted) "began" else "ended"
    sendEvent("onAudioInterruption", mapOf("type" to type, "shouldResume" to !interrupted))
  }

  private fun stop() {
    isInterrupted = false
    focus = AudioManager.AUDIOFOCUS_GAIN
    audio?.abandonAudioFocus(listener)
  }

  override fun definition() = ModuleDefinition {
    Name("AudioInterruptions")
    Events("onAudioInterruption")
    Function("start") { requestFocus() }
    Function("stop") { stop() }
    // Replaces `setTimeout`, which React Native stops in the background, although a conversation continues there.
    AsyncFunction("wait") Coroutine { milliseconds: Long -> delay(milliseconds) }
    OnDestroy { stop() }
  }
}
