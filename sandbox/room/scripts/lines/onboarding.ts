import type { Line } from '../script.ts'

export const ASK_NAME: Line = {
  tutor: {
    en: 'Hi, I am Brimo! Soon you will speak a new language with me. First, what is your name?',
    es: '¡Hola, soy Brimo! Pronto vas a hablar un nuevo idioma conmigo. Primero, ¿cómo te llamas?',
    fr: 'Salut, je suis Brimo ! Bientôt, tu parleras une nouvelle langue avec moi. D’abord, comment t’appelles-tu ?',
    de: 'Hallo, ich bin Brimo! Bald sprichst du mit mir eine neue Sprache. Erst einmal: Wie heißt du?',
    it: 'Ciao, sono Brimo! Presto parlerai una nuova lingua con me. Prima di tutto, come ti chiami?',
    pt: 'Oi, eu sou o Brimo! Logo você vai falar um novo idioma comigo. Primeiro, qual é o seu nome?',
    ko: '안녕하세요, 저는 브리모예요! 곧 저와 새 언어로 말하게 될 거예요. 먼저, 이름이 뭐예요?',
  },
  learner: {
    en: 'Hi Brimo, my name is Alex.',
    es: 'Hola, Brimo, me llamo Alex.',
    fr: 'Salut Brimo, je m’appelle Alex.',
    de: 'Hallo Brimo, ich heiße Alex.',
    it: 'Ciao Brimo, mi chiamo Alex.',
    pt: 'Oi, Brimo, meu nome é Alex.',
    ko: '안녕하세요 브리모, 저는 알렉스예요.',
  },
}

export const ASK_GOAL: Line = {
  tutor: {
    en: 'Lovely to meet you! Why would you like to learn this language?',
    es: '¡Encantado de conocerte! ¿Por qué quieres aprender este idioma?',
    fr: 'Ravi de te rencontrer ! Pourquoi veux-tu apprendre cette langue ?',
    de: 'Schön, dich kennenzulernen! Warum möchtest du diese Sprache lernen?',
    it: 'Piacere di conoscerti! Perché vuoi imparare questa lingua?',
    pt: 'Prazer em conhecer você! Por que você quer aprender este idioma?',
    ko: '만나서 반가워요! 왜 이 언어를 배우고 싶어요?',
  },
  learner: {
    en: 'I travel a lot and want to talk with people.',
    es: 'Viajo mucho y quiero hablar con la gente.',
    fr: 'Je voyage beaucoup et je veux parler avec les gens.',
    de: 'Ich reise viel und möchte mit den Menschen sprechen.',
    it: 'Viaggio molto e voglio parlare con la gente.',
    pt: 'Viajo muito e quero falar com as pessoas.',
    ko: '여행을 많이 해서 사람들과 이야기하고 싶어요.',
  },
}

export const ASK_NEW_LANGUAGE_GOAL: Line = {
  tutor: {
    en: 'Another language, how exciting! What would you like to do with this one?',
    es: 'Otro idioma, ¡qué emoción! ¿Qué te gustaría hacer con este?',
    fr: 'Une autre langue, c’est passionnant ! Qu’aimerais-tu faire avec celle-ci ?',
    de: 'Noch eine Sprache, wie spannend! Was möchtest du mit dieser machen?',
    it: 'Un’altra lingua, che emozione! Che cosa vorresti fare con questa?',
    pt: 'Outro idioma, que emocionante! O que você gostaria de fazer com este?',
    ko: '또 다른 언어라니, 신나요! 이 언어로 무엇을 하고 싶어요?',
  },
  learner: ASK_GOAL.learner,
}

export const ASK_LEVEL: Line = {
  tutor: {
    en: 'That is a wonderful reason. And how much can you say already?',
    es: 'Es una razón estupenda. ¿Y cuánto sabes decir ya?',
    fr: 'C’est une très belle raison. Et que sais-tu déjà dire ?',
    de: 'Das ist ein schöner Grund. Und wie viel kannst du schon sagen?',
    it: 'È un motivo bellissimo. E quanto sai già dire?',
    pt: 'É um motivo maravilhoso. E quanto você já sabe dizer?',
    ko: '정말 멋진 이유예요. 지금은 얼마나 말할 수 있어요?',
  },
  learner: {
    en: 'I know a few words and phrases.',
    es: 'Sé algunas palabras y frases.',
    fr: 'Je connais quelques mots et phrases.',
    de: 'Ich kenne ein paar Wörter und Sätze.',
    it: 'Conosco alcune parole e frasi.',
    pt: 'Sei algumas palavras e frases.',
    ko: '단어와 표현을 조금 알아요.',
  },
}

export const FINISH: Line = {
  tutor: {
    en: 'Perfect, now I know all I need. I am making a plan just for you!',
    es: 'Perfecto, ya sé todo lo que necesito. ¡Voy a preparar un plan solo para ti!',
    fr: 'Parfait, je sais tout ce qu’il me faut. Je prépare un programme rien que pour toi !',
    de: 'Perfekt, jetzt weiß ich alles. Ich mache einen Plan nur für dich!',
    it: 'Perfetto, ora so tutto quello che mi serve. Preparo un piano solo per te!',
    pt: 'Perfeito, agora sei tudo o que preciso. Vou fazer um plano só para você!',
    ko: '좋아요, 이제 다 알았어요. 당신만을 위한 계획을 만들게요!',
  },
  learner: {
    en: 'Great, I am looking forward to it!',
    es: '¡Genial, qué ganas!',
    fr: 'Super, j’ai hâte !',
    de: 'Toll, ich freue mich darauf!',
    it: 'Benissimo, non vedo l’ora!',
    pt: 'Ótimo, mal posso esperar!',
    ko: '좋아요, 기대돼요!',
  },
}
