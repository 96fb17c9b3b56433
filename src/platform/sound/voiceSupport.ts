/** Whether the app can join voice rooms here. Always true on phones. */
export const isVoiceSupported = true

/** Returns `isVoiceSupported`. If it is false, explains that to the learner. */
export const requireVoiceSupport = () => isVoiceSupported
