import type { Line } from '../script.ts'

export const GREETING: Line = {
  tutor: {
    en: 'Hi, it is good to hear you! What shall we talk about?',
    es: '¡Hola, qué bien oírte! ¿De qué hablamos?',
    fr: 'Salut, ça fait plaisir de t’entendre ! De quoi parlons-nous ?',
    de: 'Hallo, schön, dich zu hören! Worüber sprechen wir?',
    it: 'Ciao, che bello sentirti! Di che cosa parliamo?',
    pt: 'Oi, que bom ouvir você! Sobre o que vamos falar?',
    ko: '안녕하세요, 반가워요! 무슨 이야기를 할까요?',
  },
  learner: {
    en: 'I would like to talk about my day.',
    es: 'Me gustaría hablar de mi día.',
    fr: 'J’aimerais parler de ma journée.',
    de: 'Ich möchte über meinen Tag sprechen.',
    it: 'Vorrei parlare della mia giornata.',
    pt: 'Gostaria de falar do meu dia.',
    ko: '오늘 하루 이야기를 하고 싶어요.',
  },
}

export const ROLEPLAY_IDEA: Line = {
  tutor: {
    en: 'Good idea! I know a small café, and I could be the waiter. Shall we play that?',
    es: '¡Buena idea! Conozco un café pequeño, y yo puedo ser el camarero. ¿Jugamos?',
    fr: 'Bonne idée ! Je connais un petit café, et je pourrais être le serveur. On joue ça ?',
    de: 'Gute Idee! Ich kenne ein kleines Café, und ich bin der Kellner. Spielen wir das?',
    it: 'Buona idea! Conosco un piccolo caffè, e io posso fare il cameriere. Giochiamo?',
    pt: 'Boa ideia! Conheço um café pequeno, e eu posso ser o garçom. Vamos brincar disso?',
    ko: '좋은 생각이에요! 작은 카페에서 제가 직원을 할게요. 해 볼까요?',
  },
  learner: {
    en: 'Yes, let’s start!',
    es: '¡Sí, empecemos!',
    fr: 'Oui, allons-y !',
    de: 'Ja, fangen wir an!',
    it: 'Sì, cominciamo!',
    pt: 'Sim, vamos começar!',
    ko: '네, 시작해요!',
  },
}

export const LESSON_IDEA: Line = {
  tutor: {
    en: 'With pleasure! I have a little lesson with phrases for the market. Shall we start?',
    es: '¡Con mucho gusto! Tengo una lección corta con frases para el mercado. ¿Empezamos?',
    fr: 'Avec plaisir ! J’ai une petite leçon avec des phrases pour le marché. On commence ?',
    de: 'Sehr gern! Ich habe eine kleine Lektion mit Sätzen für den Markt. Fangen wir an?',
    it: 'Con piacere! Ho una piccola lezione con frasi per il mercato. Cominciamo?',
    pt: 'Com prazer! Tenho uma pequena lição com frases para a feira. Vamos começar?',
    ko: '좋아요! 시장에서 쓰는 표현을 배우는 짧은 수업이 있어요. 시작할까요?',
  },
  learner: {
    en: 'Yes, I am ready!',
    es: '¡Sí, estoy listo!',
    fr: 'Oui, je suis prêt !',
    de: 'Ja, ich bin bereit!',
    it: 'Sì, sono pronto!',
    pt: 'Sim, estou pronto!',
    ko: '네, 준비됐어요!',
  },
}

export const QUESTION: Line = {
  tutor: {
    en: 'Of course, ask me! I love questions.',
    es: '¡Claro, pregúntame! Me encantan las preguntas.',
    fr: 'Bien sûr, demande-moi ! J’adore les questions.',
    de: 'Natürlich, frag mich! Ich liebe Fragen.',
    it: 'Certo, chiedimi pure! Adoro le domande.',
    pt: 'Claro, pergunte! Eu adoro perguntas.',
    ko: '그럼요, 물어보세요! 저는 질문을 아주 좋아해요.',
  },
  learner: {
    en: 'What do you like to do?',
    es: '¿Qué te gusta hacer?',
    fr: 'Qu’est-ce que tu aimes faire ?',
    de: 'Was machst du gern?',
    it: 'Che cosa ti piace fare?',
    pt: 'O que você gosta de fazer?',
    ko: '무엇을 하는 것을 좋아해요?',
  },
}

export const STAY: Line = {
  tutor: {
    en: 'No problem, we can just talk. What is on your mind?',
    es: 'No pasa nada, podemos hablar sin más. ¿En qué piensas?',
    fr: 'Pas de problème, on peut simplement parler. À quoi penses-tu ?',
    de: 'Kein Problem, wir reden einfach. Woran denkst du?',
    it: 'Nessun problema, parliamo e basta. A che cosa pensi?',
    pt: 'Sem problema, podemos só conversar. Em que você está pensando?',
    ko: '괜찮아요, 그냥 이야기해요. 무슨 생각을 하고 있어요?',
  },
  learner: {
    en: 'I am thinking about the weekend.',
    es: 'Pienso en el fin de semana.',
    fr: 'Je pense au week-end.',
    de: 'Ich denke an das Wochenende.',
    it: 'Penso al fine settimana.',
    pt: 'Estou pensando no fim de semana.',
    ko: '주말 생각을 하고 있어요.',
  },
}

export const GOODBYE: Line = {
  tutor: {
    en: 'It was lovely to talk with you. See you soon!',
    es: 'Ha sido un placer hablar contigo. ¡Hasta pronto!',
    fr: 'C’était un plaisir de parler avec toi. À bientôt !',
    de: 'Es war schön, mit dir zu sprechen. Bis bald!',
    it: 'È stato bello parlare con te. A presto!',
    pt: 'Foi um prazer falar com você. Até logo!',
    ko: '이야기해서 즐거웠어요. 또 만나요!',
  },
  learner: {
    en: 'See you soon!',
    es: '¡Hasta pronto!',
    fr: 'À bientôt !',
    de: 'Bis bald!',
    it: 'A presto!',
    pt: 'Até logo!',
    ko: '또 만나요!',
  },
}
