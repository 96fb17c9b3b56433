import { CHAT_TYPES, type ChatType } from '@/core/constants'
import type { ChatProposal } from './useHandoffProposal'
import type { SelectedTopic } from './useSelectedTopicStore'

/** The card on which the learner confirms a lesson or a roleplay. */
export type ConfirmationCard = {
  /** An icon for `BrimoIcon`. */
  icon: string
  title: string
  description: string
  roles?: { user: string; ai: string }
}

const DEFAULT_ICONS = { roleplay: 'voice_mic', lesson: 'checklist' } satisfies Record<ChatType, string>

type CardSources = { mode: ChatType; selection: SelectedTopic | null; proposal: ChatProposal | null }

/** Returns the card for the tutor's proposal or, without one, for the topic that the learner has selected. */
export function toConfirmationCard({ mode, selection, proposal }: CardSources): ConfirmationCard | null {
  const isRoleplay = mode === CHAT_TYPES.ROLEPLAY
  if (proposal) {
    const { icon = DEFAULT_ICONS[mode], title, description } = proposal.params
    const card = { icon, title, description }
    if (proposal.action === 'start_lesson') return card
    const { userRole = '', aiRole = '' } = proposal.params
    return { ...card, roles: { user: userRole, ai: aiRole } }
  }
  if (selection?.kind === 'library') {
    const { icon, title, lessonPreview, roleplayPreview, roleplayUserRole, roleplayAiRole } = selection.topic
    if (!isRoleplay) return { icon, title, description: lessonPreview }
    return { icon, title, description: roleplayPreview, roles: { user: roleplayUserRole, ai: roleplayAiRole } }
  }
  if (selection?.kind === 'user') {
    const { icon, title, preview, roleplayUserRole: user, roleplayAiRole: ai } = selection.topic
    const roles = isRoleplay && user && ai ? { user, ai } : undefined
    return { icon, title, description: preview, roles }
  }
  return null
}
