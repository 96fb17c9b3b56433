/*
 * Sets up the shared conversation screen for roleplays, with hints enabled, and turns the outcome
 * into a duration and a list of scores.
 */
import { connectRoleplay, createRoleplay, getRoleplayResults } from '@/core/api/conversations'
import type { RoleplayResults } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { RoleplayStatsContent } from '../results/RoleplayStatsContent'
import { CustomConversationScreen } from './CustomConversationScreen'
import type { CustomConversationKind } from './customConversation'

const roleplay: CustomConversationKind<RoleplayResults> = {
  mode: 'roleplay',
  // Renames the topic's two roles and its scenario to the parameters of `createRoleplay`.
  create: ({ roleplayUserRole, roleplayAiRole, roleplayScenario }, client) =>
    createRoleplay({ ...client, userRole: roleplayUserRole, aiRole: roleplayAiRole, scenario: roleplayScenario }),
  connect: connectRoleplay,
  fetchResults: getRoleplayResults,
}

/**
 * The scores are passed on in this order. The literal types let each name serve as a key of the
 * results and as the end of a text key, such as `new.roleplay.score.fluency`.
 */
const SCORES = ['overall', 'fluency', 'grammar', 'vocabulary', 'engagement', 'relevancy'] as const

export function RoleplayConversationScreen() {
  const { t } = useLocalization()
  return (
    <CustomConversationScreen
      kind={roleplay}
      splashTitle={t('new.roleplay.complete.title')}
      hasHints
      renderStats={(layout, { outcome }) => {
        // While the results are missing, `scores` is undefined instead of a list of zeros. Once
        // they exist, a single missing score counts as 0.
        const results = outcome?.results
        return (
          <RoleplayStatsContent
            {...layout}
            durationSeconds={results?.duration ?? outcome?.elapsedSeconds ?? 0}
            scores={
              results && SCORES.map((name) => ({ label: t(`new.roleplay.score.${name}`), value: results[name] ?? 0 }))
            }
          />
        )
      }}
    />
  )
}
