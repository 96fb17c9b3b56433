/**
 * home → (lifting) → arriving → talking → returning → home
 * "lifting": the start scene moves the tutor up.
 * "arriving": `BrimoConversation` shows the tutor and the conversation works. The layout is still moving.
 * "returning": the home shows its own tutor, behind the one in `BrimoConversation`, which is then removed.
 */
export const PHASES = {
  home: { conversationActive: false, showsConversation: false, canTalk: false, isHomeHidden: false },
  lifting: { conversationActive: true, showsConversation: false, canTalk: false, isHomeHidden: false },
  arriving: { conversationActive: true, showsConversation: true, canTalk: true, isHomeHidden: false },
  talking: { conversationActive: true, showsConversation: true, canTalk: true, isHomeHidden: true },
  returning: { conversationActive: false, showsConversation: true, canTalk: false, isHomeHidden: false },
}
export type StagePhase = keyof typeof PHASES
