import AVFoundation
import ExpoModulesCore

/// Reports when a call or another app interrupts the sound of a conversation, and when the interruption ends.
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
      // The app also calls `stop` when it starts. Changing the audio session would then only delay the first screen.
      guard self.observer != nil else { return }
      self.stop()
      // After a recording, expo-audio does not reset the mode, in which clips are quieter.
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
