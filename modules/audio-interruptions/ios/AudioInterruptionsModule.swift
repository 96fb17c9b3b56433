import AVFoundation
import ExpoModulesCore

/// Tells when a call or another app takes the sound of a conversation, and when it gives it back.
public class AudioInterruptionsModule: Module {
  private var observer: NSObjectProtocol?

  public func definition() -> ModuleDefinition {
    Name("AudioInterruptions")
    Events("onAudioInterruption")
    Function("start") {
      self.start()
      // By default, iOS mutes the app's haptics while the microphone is open.
      try? AVAudioSession.sharedInstance().setAllowHapticsAndSystemSoundsDuringRecording(true)
    }
    Function("stop") {
      // The app also calls this when it starts. A call to the audio session would then only delay the first screen.
      guard self.observer != nil else { return }
      self.stop()
      // Recordings of expo-audio leave their own mode behind, in which clips are quieter.
      try? AVAudioSession.sharedInstance().setMode(.default)
    }
    OnDestroy { self.stop() }
  }

  private func start() {
    stop()
    observer = NotificationCenter.default.addObserver(
      forName: AVAudioSession.interruptionNotification, object: nil, queue: .main
    ) { [weak self] notification in
      let details = notification.userInfo ?? [:]
      let began = details[AVAudioSessionInterruptionTypeKey] as? UInt == AVAudioSession.InterruptionType.began.rawValue
      let options = AVAudioSession.InterruptionOptions(
        rawValue: details[AVAudioSessionInterruptionOptionKey] as? UInt ?? 0)
      self?.sendEvent("onAudioInterruption", [
        "type": began ? "began" : "ended",
        "shouldResume": !began && options.contains(.shouldResume),
      ])
    }
  }

  private func stop() {
    if let observer { NotificationCenter.default.removeObserver(observer) }
    observer = nil
  }
}
