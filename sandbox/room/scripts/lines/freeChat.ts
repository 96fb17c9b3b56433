/*
 * Lines for free chat in the language that the learner studies: the tutor's words, a bar, and a
 * possible answer. `freeChatScript` picks among them by keyword or app message, and small talk
 * fills the other turns. `allLines.ts` collects every export here as a line and finds a line again
 * by the tutor's exact words, so a changed text no longer matches older transcripts.
 */
import { line } from '../script.ts'

/**
 * Opens the conversation. The sample answer contains none of the script's keywords, so small talk
 * follows.
 */
export const GREETING = line({
  en: 'Hi, it is good to hear you! What shall we talk about? | I would like to talk about my day.',
  es: '¡Hola, qué bien oírte! ¿De qué hablamos? | Me gustaría hablar de mi día.',
  fr: 'Salut, ça fait plaisir de t’entendre ! De quoi parlons-nous ? | J’aimerais parler de ma journée.',
  de: 'Hallo, schön, dich zu hören! Worüber sprechen wir? | Ich möchte über meinen Tag sprechen.',
  it: 'Ciao, che bello sentirti! Di che cosa parliamo? | Vorrei parlare della mia giornata.',
  pt: 'Oi, que bom ouvir você! Sobre o que vamos falar? | Gostaria de falar do meu dia.',
  ko: '안녕하세요, 반가워요! 무슨 이야기를 할까요? | 오늘 하루 이야기를 하고 싶어요.',
})

/**
 * Describes the same café and waiter as `ROLEPLAY` in `freeChatScript.ts`, so the two must change
 * together. Saying the sample answer does not start the roleplay; the app has to send
 * `confirm_router`.
 */
export const ROLEPLAY_IDEA = line({
  en: 'Good idea! I know a small café, and I could be the waiter. Shall we play that? | Yes, let’s start!',
  es: '¡Buena idea! Conozco un café pequeño, y yo puedo ser el camarero. ¿Jugamos? | ¡Sí, empecemos!',
  fr: 'Bonne idée ! Je connais un petit café, et je pourrais être le serveur. On joue ça ? | Oui, allons-y !',
  de: 'Gute Idee! Ich kenne ein kleines Café, und ich bin der Kellner. Spielen wir das? | Ja, fangen wir an!',
  it: 'Buona idea! Conosco un piccolo caffè, e io posso fare il cameriere. Giochiamo? | Sì, cominciamo!',
  pt: 'Boa ideia! Conheço um café pequeno, e eu posso ser o garçom. Vamos brincar disso? | Sim, vamos começar!',
  ko: '좋은 생각이에요! 작은 카페에서 제가 직원을 할게요. 해 볼까요? | 네, 시작해요!',
})

/**
 * Announces the market phrases of `LESSON` in `freeChatScript.ts`, and must keep fitting them.
 * This too waits for `confirm_router`.
 */
export const LESSON_IDEA = line({
  en: 'With pleasure! I have a little lesson with phrases for the market. Shall we start? | Yes, I am ready!',
  es: '¡Con mucho gusto! Tengo una lección corta con frases para el mercado. ¿Empezamos? | ¡Sí, estoy listo!',
  fr: 'Avec plaisir ! J’ai une petite leçon avec des phrases pour le marché. On commence ? | Oui, je suis prêt !',
  de: 'Sehr gern! Ich habe eine kleine Lektion mit Sätzen für den Markt. Fangen wir an? | Ja, ich bin bereit!',
  it: 'Con piacere! Ho una piccola lezione con frasi per il mercato. Cominciamo? | Sì, sono pronto!',
  pt: 'Com prazer! Tenho uma pequena lição com frases para a feira. Vamos começar? | Sim, estou pronto!',
  ko: '좋아요! 시장에서 쓰는 표현을 배우는 짧은 수업이 있어요. 시작할까요? | 네, 준비됐어요!',
})

/**
 * The learner's question gets no real answer: without a keyword in it, the next reply is the small
 * talk line for that turn.
 */
export const QUESTION = line({
  en: 'Of course, ask me! I love questions. | What do you like to do?',
  es: '¡Claro, pregúntame! Me encantan las preguntas. | ¿Qué te gusta hacer?',
  fr: 'Bien sûr, demande-moi ! J’adore les questions. | Qu’est-ce que tu aimes faire ?',
  de: 'Natürlich, frag mich! Ich liebe Fragen. | Was machst du gern?',
  it: 'Certo, chiedimi pure! Adoro le domande. | Che cosa ti piace fare?',
  pt: 'Claro, pergunte! Eu adoro perguntas. | O que você gosta de fazer?',
  ko: '그럼요, 물어보세요! 저는 질문을 아주 좋아해요. | 무엇을 하는 것을 좋아해요?',
})

/**
 * Reply to `cancel_router`, after the pending topic is dropped.
 */
export const STAY = line({
  en: 'No problem, we can just talk. What is on your mind? | I am thinking about the weekend.',
  es: 'No pasa nada, podemos hablar sin más. ¿En qué piensas? | Pienso en el fin de semana.',
  fr: 'Pas de problème, on peut simplement parler. À quoi penses-tu ? | Je pense au week-end.',
  de: 'Kein Problem, wir reden einfach. Woran denkst du? | Ich denke an das Wochenende.',
  it: 'Nessun problema, parliamo e basta. A che cosa pensi? | Penso al fine settimana.',
  pt: 'Sem problema, podemos só conversar. Em que você está pensando? | Estou pensando no fim de semana.',
  ko: '괜찮아요, 그냥 이야기해요. 무슨 생각을 하고 있어요? | 주말 생각을 하고 있어요.',
})

/**
 * Shared by two scripts: free chat adds a `router_done` message to it, and `sceneScript` marks it
 * as the last reply of a lesson or roleplay. The wording must suit both.
 */
export const GOODBYE = line({
  en: 'It was lovely to talk with you. See you soon! | See you soon!',
  es: 'Ha sido un placer hablar contigo. ¡Hasta pronto! | ¡Hasta pronto!',
  fr: 'C’était un plaisir de parler avec toi. À bientôt ! | À bientôt !',
  de: 'Es war schön, mit dir zu sprechen. Bis bald! | Bis bald!',
  it: 'È stato bello parlare con te. A presto! | A presto!',
  pt: 'Foi um prazer falar com você. Até logo! | Até logo!',
  ko: '이야기해서 즐거웠어요. 또 만나요! | 또 만나요!',
})
