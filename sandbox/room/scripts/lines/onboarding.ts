import { line } from '../script.ts'

export const ASK_NAME = line({
  en: 'Hi, I am Brimo! Soon you will speak a new language with me. First, what is your name? | Hi Brimo, my name is Alex.',
  es: '¡Hola, soy Brimo! Pronto vas a hablar un nuevo idioma conmigo. Primero, ¿cómo te llamas? | Hola, Brimo, me llamo Alex.',
  fr: 'Salut, je suis Brimo ! Bientôt, tu parleras une nouvelle langue avec moi. D’abord, comment t’appelles-tu ? | Salut Brimo, je m’appelle Alex.',
  de: 'Hallo, ich bin Brimo! Bald sprichst du mit mir eine neue Sprache. Erst einmal: Wie heißt du? | Hallo Brimo, ich heiße Alex.',
  it: 'Ciao, sono Brimo! Presto parlerai una nuova lingua con me. Prima di tutto, come ti chiami? | Ciao Brimo, mi chiamo Alex.',
  pt: 'Oi, eu sou o Brimo! Logo você vai falar um novo idioma comigo. Primeiro, qual é o seu nome? | Oi, Brimo, meu nome é Alex.',
  ko: '안녕하세요, 저는 브리모예요! 곧 저와 새 언어로 말하게 될 거예요. 먼저, 이름이 뭐예요? | 안녕하세요 브리모, 저는 알렉스예요.',
})

export const ASK_GOAL = line({
  en: 'Lovely to meet you! Why would you like to learn this language? | I travel a lot and want to talk with people.',
  es: '¡Encantado de conocerte! ¿Por qué quieres aprender este idioma? | Viajo mucho y quiero hablar con la gente.',
  fr: 'Ravi de te rencontrer ! Pourquoi veux-tu apprendre cette langue ? | Je voyage beaucoup et je veux parler avec les gens.',
  de: 'Schön, dich kennenzulernen! Warum möchtest du diese Sprache lernen? | Ich reise viel und möchte mit den Menschen sprechen.',
  it: 'Piacere di conoscerti! Perché vuoi imparare questa lingua? | Viaggio molto e voglio parlare con la gente.',
  pt: 'Prazer em conhecer você! Por que você quer aprender este idioma? | Viajo muito e quero falar com as pessoas.',
  ko: '만나서 반가워요! 왜 이 언어를 배우고 싶어요? | 여행을 많이 해서 사람들과 이야기하고 싶어요.',
})

export const ASK_NEW_LANGUAGE_GOAL = line({
  en: 'Another language, how exciting! What would you like to do with this one? | I travel a lot and want to talk with people.',
  es: 'Otro idioma, ¡qué emoción! ¿Qué te gustaría hacer con este? | Viajo mucho y quiero hablar con la gente.',
  fr: 'Une autre langue, c’est passionnant ! Qu’aimerais-tu faire avec celle-ci ? | Je voyage beaucoup et je veux parler avec les gens.',
  de: 'Noch eine Sprache, wie spannend! Was möchtest du mit dieser machen? | Ich reise viel und möchte mit den Menschen sprechen.',
  it: 'Un’altra lingua, che emozione! Che cosa vorresti fare con questa? | Viaggio molto e voglio parlare con la gente.',
  pt: 'Outro idioma, que emocionante! O que você gostaria de fazer com este? | Viajo muito e quero falar com as pessoas.',
  ko: '또 다른 언어라니, 신나요! 이 언어로 무엇을 하고 싶어요? | 여행을 많이 해서 사람들과 이야기하고 싶어요.',
})

export const ASK_LEVEL = line({
  en: 'That is a wonderful reason. And how much can you say already? | I know a few words and phrases.',
  es: 'Es una razón estupenda. ¿Y cuánto sabes decir ya? | Sé algunas palabras y frases.',
  fr: 'C’est une très belle raison. Et que sais-tu déjà dire ? | Je connais quelques mots et phrases.',
  de: 'Das ist ein schöner Grund. Und wie viel kannst du schon sagen? | Ich kenne ein paar Wörter und Sätze.',
  it: 'È un motivo bellissimo. E quanto sai già dire? | Conosco alcune parole e frasi.',
  pt: 'É um motivo maravilhoso. E quanto você já sabe dizer? | Sei algumas palavras e frases.',
  ko: '정말 멋진 이유예요. 지금은 얼마나 말할 수 있어요? | 단어와 표현을 조금 알아요.',
})

export const FINISH = line({
  en: 'Perfect, now I know all I need. I am making a plan just for you! | Great, I am looking forward to it!',
  es: 'Perfecto, ya sé todo lo que necesito. ¡Voy a preparar un plan solo para ti! | ¡Genial, qué ganas!',
  fr: 'Parfait, je sais tout ce qu’il me faut. Je prépare un programme rien que pour toi ! | Super, j’ai hâte !',
  de: 'Perfekt, jetzt weiß ich alles. Ich mache einen Plan nur für dich! | Toll, ich freue mich darauf!',
  it: 'Perfetto, ora so tutto quello che mi serve. Preparo un piano solo per te! | Benissimo, non vedo l’ora!',
  pt: 'Perfeito, agora sei tudo o que preciso. Vou fazer um plano só para você! | Ótimo, mal posso esperar!',
  ko: '좋아요, 이제 다 알았어요. 당신만을 위한 계획을 만들게요! | 좋아요, 기대돼요!',
})
