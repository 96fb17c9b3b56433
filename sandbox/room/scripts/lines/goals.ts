import type { Phrase, ScriptLanguage } from '../script.ts'

/** What the tutor reports about the learner's goals after an onboarding or calibration. */
const GOALS: { title: Phrase; description: Phrase }[] = [
  {
    title: {
      en: 'Talk with people on your travels',
      es: 'Hablar con la gente en tus viajes',
      fr: 'Parler avec les gens en voyage',
      de: 'Auf Reisen mit Menschen sprechen',
      it: 'Parlare con la gente in viaggio',
      pt: 'Falar com as pessoas em viagens',
      ko: '여행에서 사람들과 이야기하기',
    },
    description: {
      en: 'Order, ask for the way and make friends without a phrase book.',
      es: 'Pedir, preguntar el camino y hacer amigos sin un libro de frases.',
      fr: 'Commander, demander son chemin et se faire des amis sans guide de conversation.',
      de: 'Bestellen, nach dem Weg fragen und Freunde finden, ganz ohne Sprachführer.',
      it: 'Ordinare, chiedere la strada e fare amicizia senza frasario.',
      pt: 'Pedir, perguntar o caminho e fazer amigos sem livro de frases.',
      ko: '회화책 없이 주문하고, 길을 묻고, 친구를 사귀어요.',
    },
  },
  {
    title: {
      en: 'Speak without fear',
      es: 'Hablar sin miedo',
      fr: 'Parler sans crainte',
      de: 'Ohne Angst sprechen',
      it: 'Parlare senza paura',
      pt: 'Falar sem medo',
      ko: '두려움 없이 말하기',
    },
    description: {
      en: 'Short talks every day, until the first word comes by itself.',
      es: 'Charlas cortas cada día, hasta que la primera palabra salga sola.',
      fr: 'De courtes conversations chaque jour, jusqu’à ce que le premier mot vienne tout seul.',
      de: 'Jeden Tag ein kurzes Gespräch, bis das erste Wort von selbst kommt.',
      it: 'Brevi chiacchierate ogni giorno, finché la prima parola viene da sola.',
      pt: 'Conversas curtas todos os dias, até a primeira palavra sair sozinha.',
      ko: '첫마디가 저절로 나올 때까지 매일 짧게 이야기해요.',
    },
  },
  {
    title: {
      en: 'Understand the answer',
      es: 'Entender la respuesta',
      fr: 'Comprendre la réponse',
      de: 'Die Antwort verstehen',
      it: 'Capire la risposta',
      pt: 'Entender a resposta',
      ko: '대답 알아듣기',
    },
    description: {
      en: 'Listen to natural speech and catch what matters.',
      es: 'Escuchar el habla natural y captar lo importante.',
      fr: 'Écouter une langue naturelle et saisir l’essentiel.',
      de: 'Natürliche Sprache hören und das Wichtige mitbekommen.',
      it: 'Ascoltare un parlato naturale e cogliere l’essenziale.',
      pt: 'Ouvir a fala natural e captar o que importa.',
      ko: '자연스러운 말을 듣고 중요한 것을 알아들어요.',
    },
  },
]

export function goalsIn(language: ScriptLanguage) {
  return GOALS.map(({ title, description }) => ({ title: title[language], description: description[language] }))
}
