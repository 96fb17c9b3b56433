/*
 * Draws the pictures of roleplay and lesson results for sharing. Both cards put their own content
 * into a common frame with the logo on one side and the language icon on the other. Text sizes are
 * given as plain numbers through `fontStyle`, and the frame has a set width, so the layout does
 * not follow the width of the screen.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LessonResults, RoleplayResults } from '@/core/records/conversation'
import { getLanguageConfig } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/icons/LanguageIcon'
import { classicColors } from '../controls/colors'
import { Divider } from '../controls/Divider'
import { FONT_WEIGHTS } from '../controls/fonts'
import { Logo } from '../controls/Logo'
import { ProgressBar } from '../controls/ProgressBar'
import { StyledText } from '../controls/StyledText'
import { RESULTS_COLORS, SCORE_ROWS, type ScoreCategory } from './scores'

/**
 * Limits the words listed on the lesson card, but not the count in the heading above them. With 5
 * new words, the heading gets 5 and the first 3 are listed.
 */
const MAX_WORDS = 3

/**
 * The picture of roleplay results that a learner can share. Its sizes are fixed, so that it looks the same on every
 * device.
 */
export function ShareRoleplayCard({ results }: { results: RoleplayResults }) {
  const { t } = useLocalization()
  // Scores that are null or missing become 0 further down, as on the results screen, so the
  // picture and the screen show the same numbers.
  const { user_role, ai_role, language, level } = results
  return (
    <ShareFrame
      language={language}
      note={<StyledText style={fontStyle(14)}>{t('settings.level.display', { level })}</StyledText>}
    >
      <View>
        <LabeledText size={18} label={t('speak.conversation.you')} text={user_role} />
        <LabeledText size={18} label={t('common.brimo')} text={ai_role} />
      </View>
      {SCORE_ROWS.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((category) => (
            <ShareRoleplayRatingCard key={category} category={category} score={results[category] ?? 0} />
          ))}
        </View>
      ))}
    </ShareFrame>
  )
}

/**
 * The bar height is the plain number 12, whereas the card on the results screen scales it with the
 * font size. The score is divided by 100 for the bar, so 45 gives 0.45.
 */
function ShareRoleplayRatingCard({ category, score }: { category: ScoreCategory; score: number }) {
  const { t } = useLocalization()
  return (
    <View style={styles.rating}>
      <StyledText style={fontStyle(18, 'medium')}>{t(`speak.conversation.results.${category}`)}</StyledText>
      <StyledText style={fontStyle(45, 'medium')}>{score}</StyledText>
      <ProgressBar progress={score / 100} color={RESULTS_COLORS[category]} height={12} />
    </View>
  )
}

export function ShareLessonCard({ results }: { results: LessonResults }) {
  const { t } = useLocalization()
  // Without new words, the heading and the list are both left out. The check compares with 0
  // because a bare `words.length` would put the number 0 into the view, and React Native does not
  // allow text outside a text component. The listed words are keyed by their text, so it must be
  // unique among them.
  const { goal, vocab_introduced: words, language } = results
  return (
    <ShareFrame language={language}>
      <LabeledText size={16} label={t('speak.lesson.complete')} text={goal ?? ''} />
      {words.length > 0 && (
        <>
          <StyledText style={fontStyle(18, 'semibold')}>
            {t('speak.vocab.newFromLesson', { count: words.length })}
          </StyledText>
          <View style={styles.words}>
            {words.slice(0, MAX_WORDS).map(({ text, translation }, index) => (
              <View key={text}>
                {index > 0 && <Divider small />}
                <View style={styles.word}>
                  <StyledText style={fontStyle(18)}>{text}</StyledText>
                  {translation && (
                    <StyledText color="dark-grey" style={fontStyle(16)}>
                      {translation}
                    </StyledText>
                  )}
                </View>
              </View>
            ))}
          </View>
        </>
      )}
    </ShareFrame>
  )
}

/**
 * `note` sits to the left of the language icon and may be left out, as on the lesson card. A
 * language without a config does not throw: the icon then gets no `iconSvg`, only the language
 * itself.
 */
function ShareFrame({ language, note, children }: { language: string; note?: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Logo width={125} />
        <View style={styles.origin}>
          {note}
          <LanguageIcon iconSvg={getLanguageConfig(language)?.icon_svg} language={language} width={30} height={30} />
        </View>
      </View>
      {children}
    </View>
  )
}

/**
 * The label is nested in the outer text, so both flow and wrap as one paragraph. It repeats the
 * size because `fontStyle` sets size and weight together.
 */
function LabeledText({ size, label, text }: { size: number; label: string; text: string }) {
  return (
    <StyledText style={fontStyle(size)}>
      <StyledText style={fontStyle(size, 'semibold')}>{label}:</StyledText> {text}
    </StyledText>
  )
}

/**
 * The weight is chosen through the font family rather than `fontWeight`, so a new weight needs an
 * entry in `FONT_WEIGHTS`.
 */
const fontStyle = (fontSize: number, weight: keyof typeof FONT_WEIGHTS = 'normal') => ({
  fontSize,
  fontFamily: FONT_WEIGHTS[weight],
})

/**
 * The padding leaves 360 - 2 * 24 = 312 for the content. Two rating cards with a gap of 15
 * therefore get (312 - 15) / 2 = 148.5 each.
 */
const styles = StyleSheet.create({
  card: { width: 360, gap: 15, padding: 24, borderRadius: 24, backgroundColor: classicColors.white },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  origin: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  row: { flexDirection: 'row', gap: 15 },
  rating: { flex: 1, padding: 12, borderWidth: 2, borderColor: classicColors['light-grey-3'], borderRadius: 20 },
  words: { borderWidth: 1, borderColor: classicColors['light-grey-3'], borderRadius: 20 },
  word: { paddingHorizontal: 16, paddingVertical: 12 },
})
