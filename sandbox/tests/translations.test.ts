/*
 * Checks that the scripted dialogues and course words are translated completely, for each pair of
 * learned and native language. The main test walks from lines to sentences to single words and
 * collects whatever lacks a translation, so one failure lists all gaps of a pair. Words that
 * translate to themselves are collected separately and compared with a fixed list, since they
 * could also be forgotten translations. Smaller tests cover words that depend on their sentence,
 * and feedback in the native language.
 */
import type { Conversation } from '../conversationTypes'
import { translateWord } from '../course/glossary/translateWord'
import { segment } from '../course/sentences'
import { translate } from '../course/translate'
import { courseWords } from '../course/words'
import { explainLine, scriptedLines } from '../room/scripts/allLines'
import { calibrationScript } from '../room/scripts/calibrationScript'
import { feedbackOn } from '../room/tutor/feedback'
import { languageCode, languages } from '../seeds/languages'

const NAMES = ['alex', 'brimo', 'luna', 'mar']

/** Words that are written alike in both languages, by learned language and native language. */
const SAME_WORDS: Record<string, string> = {
  'English Spanish': 'euros hotel idea kilo me no pasta pizza plan',
  'Spanish English': 'ah café euros hotel idea kilo me no pasta pizza plan',
  'French English': `ah bus café euros film important kilo lion me minutes moment oh oranges photo pizza possible
    questions sandwich six table train`,
  'French Spanish': 'ah bien café de en euros kilo la libre me miel pizza que se si te va',
  'German English': `all august bus café film hotel hunger in kilo oh park pizza plan popcorn problem so sofa team
    warm`,
  'German Spanish': 'café foto hotel kilo pizza plan',
  'Italian English': 'ah cinema film idea in me no oh pasta pizza popcorn',
  'Italian Spanish': `a adoro agosto ah al casa cena con contento corro cosa costa del era foto fresco gira ha idea
    importante la le luminosa me no o parte pasta persona pizza preparo problema regalo seria solo un una va vengo
    viene visto`,
  'Portuguese English': 'ah café cinema euros hotel me pizza',
  'Portuguese Spanish': `a adoro agenda agosto ah amiga amigo aprender beber café cantar cinco claro colega comer como
    contar conversar de descanso desde divertido domingo domingos encontramos esta estar este está euros falta favor
    favorito feliz foto frases frente fresco funciona fácil garganta grande hora horas hotel ida imaginar importante
    ir juntos lado luz me mesa minutos música nadar nos nunca papel para parece parque parte pedir pensando perder
    perdido pizza plantas podemos por porque problema problemas próximas que regar repetir reserva resolver rápido sal
    seis semana ser sobre sofá sopa suficiente sábado todos tomate tranquilo vamos ver vimos visitar voz`,
}

/**
 * Pairs each language with every supported native language except itself. The cast is needed
 * because `map` infers arrays of strings, not pairs.
 */
const pairs = languages.flatMap(({ name }) =>
  languages.filter((native) => native.is_native_supported && native.name !== name).map((native) => [name, native.name]),
) as [language: string, nativeLanguage: string][]

it.each(pairs)('translates every line and word of the %s dialogues into %s', (language, nativeLanguage) => {
  // A translated word yields an empty array, which `flatMap` drops, so only the texts without a
  // translation remain.
  const untranslated = courseWords(language, nativeLanguage).flatMap((word) => (word.translation ? [] : word.text))
  const sameWords = new Set<string>()
  for (const { text, translation, reply } of scriptedLines(language, nativeLanguage)) {
    // A line that equals its translation counts as untranslated too. Unlike single words, whole
    // lines have no list of exceptions.
    if (translation === text || translate(text, language, nativeLanguage) === null) untranslated.push(text)
    // `explainLine` takes the code of the learned language but the name of the native one.
    if (reply) expect(explainLine(text, languageCode(language), nativeLanguage)).toContain(`“${translation}”`)
    for (const tokens of segment(text, language)) {
      // The tokens include spaces and punctuation, so joining them restores the sentence.
      // `translateWord` needs it as context.
      const sentence = tokens.join('')
      if (translate(sentence, language, nativeLanguage) === null) untranslated.push(sentence)
      for (const word of tokens.map((token) => token.toLowerCase())) {
        // Skips tokens without any letter, such as spaces, marks and numbers, and the names of
        // characters.
        if (!/\p{L}/u.test(word) || NAMES.includes(word)) continue
        const meaning = translateWord(word, sentence, language, nativeLanguage)
        if (meaning === null) untranslated.push(`${word} (${sentence})`)
        if (meaning?.toLowerCase() === word) sameWords.add(word)
      }
    }
  }
  expect(untranslated).toEqual([])
  // A pair without an entry expects an empty list, so none of its words may be alike. Both sides
  // are sorted, because the set keeps the order of the dialogues.
  expect([...sameWords].sort()).toEqual(SAME_WORDS[`${language} ${nativeLanguage}`]?.split(/\s+/).sort() ?? [])
})

// "Morgen" shows that the sentence decides: "morning" in a greeting, "mañana" (tomorrow) at the
// start of a plan. An unknown word gives null, and so does a translation into the same language.
it.each([
  ['Morgen', 'Guten Morgen!', 'German', 'English', 'morning'],
  ['Morgen', 'Morgen besuche ich meine Familie.', 'German', 'Spanish', 'mañana'],
  ['quasar', 'Un quasar?', 'Italian', 'English', null],
  ['friend', 'A good friend.', 'English', 'English', null],
])('translates "%s" in "%s" from %s into %s: %s', (word, sentence, language, nativeLanguage, meaning) => {
  expect(translateWord(word, sentence, language, nativeLanguage)).toBe(meaning)
})

it("plans and corrects in the learner's native language", () => {
  const conversation = { language: 'French', nativeLanguage: 'Spanish', details: {}, level: 2 } as Conversation
  expect(calibrationScript(conversation).language).toBe('es')
  const feedback = feedbackOn('Un café', 1, { language: 'fr', nativeLanguage: 'Spanish' })
  // The improved answer stays in French, the language being learned. Only the explanation is in
  // Spanish.
  expect(feedback).toMatchObject({
    improved_response: 'Eh bien… Un café',
    explanation: expect.stringContaining('te da un momento'),
  })
})
