import type { Scene } from '../script.ts'

export const everyday: Scene = {
  fits: /(your|my) day|daily|everyday|routine/i,
  lines: [
    {
      tutor: {
        en: 'Hello! Let us talk about everyday things. What did you do today?',
        es: '¡Hola! Vamos a hablar de cosas de cada día. ¿Qué has hecho hoy?',
        fr: 'Bonjour ! Parlons de choses de tous les jours. Qu’est-ce que tu as fait aujourd’hui ?',
        de: 'Hallo! Sprechen wir über den Alltag. Was hast du heute gemacht?',
        it: 'Ciao! Parliamo delle cose di ogni giorno. Che cosa hai fatto oggi?',
        pt: 'Olá! Vamos falar do dia a dia. O que você fez hoje?',
        ko: '안녕하세요! 일상 이야기를 해 봐요. 오늘 무엇을 했어요?',
      },
      learner: {
        en: 'I worked, and then I cooked.',
        es: 'He trabajado y luego he cocinado.',
        fr: 'J’ai travaillé, puis j’ai cuisiné.',
        de: 'Ich habe gearbeitet und dann gekocht.',
        it: 'Ho lavorato e poi ho cucinato.',
        pt: 'Eu trabalhei e depois cozinhei.',
        ko: '일하고 나서 요리했어요.',
      },
    },
    {
      tutor: {
        en: 'That sounds good. What did you cook?',
        es: 'Suena bien. ¿Qué has cocinado?',
        fr: 'Ça me plaît. Qu’est-ce que tu as cuisiné ?',
        de: 'Das klingt gut. Was hast du gekocht?',
        it: 'Che bello. Che cosa hai cucinato?',
        pt: 'Parece bom. O que você cozinhou?',
        ko: '좋네요. 무엇을 요리했어요?',
      },
      learner: {
        en: 'A soup with vegetables.',
        es: 'Una sopa de verduras.',
        fr: 'Une soupe de légumes.',
        de: 'Eine Gemüsesuppe.',
        it: 'Una zuppa di verdure.',
        pt: 'Uma sopa de legumes.',
        ko: '야채 수프요.',
      },
    },
    {
      tutor: {
        en: 'Delicious! And what will you do tomorrow?',
        es: '¡Qué rico! ¿Y qué vas a hacer mañana?',
        fr: 'Délicieux ! Et que vas-tu faire demain ?',
        de: 'Lecker! Und was machst du morgen?',
        it: 'Che buona! E che cosa farai domani?',
        pt: 'Que delícia! E o que você vai fazer amanhã?',
        ko: '맛있겠어요! 내일은 무엇을 할 거예요?',
      },
      learner: {
        en: 'Tomorrow I will visit my family.',
        es: 'Mañana voy a visitar a mi familia.',
        fr: 'Demain, je vais voir ma famille.',
        de: 'Morgen besuche ich meine Familie.',
        it: 'Domani vado a trovare la mia famiglia.',
        pt: 'Amanhã vou visitar a minha família.',
        ko: '내일은 가족을 만날 거예요.',
      },
    },
    {
      tutor: {
        en: 'How nice! Today, yesterday, tomorrow: you can talk about all of it now. Well done!',
        es: '¡Qué bonito! Ayer, hoy, mañana: ya sabes hablar de todo. ¡Muy bien hecho!',
        fr: 'C’est bien ! Hier, aujourd’hui, demain : tu sais parler de tout. Bravo !',
        de: 'Wie schön! Gestern, heute, morgen: über all das kannst du jetzt sprechen. Gut gemacht!',
        it: 'Che bello! Ieri, oggi, domani: ormai sai parlare di tutto. Bravissimo!',
        pt: 'Que bom! Ontem, hoje, amanhã: você já sabe falar de tudo. Muito bem!',
        ko: '좋아요! 어제, 오늘, 내일, 이제 다 말할 수 있어요. 정말 잘했어요!',
      },
      learner: {
        en: 'Thank you, that was fun!',
        es: '¡Gracias, ha sido divertido!',
        fr: 'Merci, c’était amusant !',
        de: 'Danke, das hat Spaß gemacht!',
        it: 'Grazie, è stato divertente!',
        pt: 'Obrigado, foi divertido!',
        ko: '감사합니다, 재미있었어요!',
      },
    },
  ],
}
