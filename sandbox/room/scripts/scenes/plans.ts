import type { Scene } from '../script.ts'

export const plans: Scene = {
  fits: /plans|invit|weekend|friends|^(a |my )?friend$|going out|tonight|concert|music/i,
  lines: [
    {
      tutor: {
        en: 'Hey! I have time on Saturday. Would you like to do something together?',
        es: '¡Hola! El sábado tengo tiempo. ¿Quieres hacer algo conmigo?',
        fr: 'Salut ! J’ai du temps samedi. Tu veux faire quelque chose avec moi ?',
        de: 'Hey! Am Samstag habe ich Zeit. Möchtest du etwas mit mir machen?',
        it: 'Ehi! Sabato ho tempo. Vuoi fare qualcosa insieme?',
        pt: 'Oi! No sábado eu tenho tempo. Quer fazer alguma coisa comigo?',
        ko: '안녕! 토요일에 시간이 있어요. 같이 뭐 할래요?',
      },
      learner: {
        en: 'Yes! Let’s go to the cinema.',
        es: '¡Sí! Vamos al cine.',
        fr: 'Oui ! Allons au cinéma.',
        de: 'Ja! Gehen wir ins Kino.',
        it: 'Sì! Andiamo al cinema.',
        pt: 'Sim! Vamos ao cinema.',
        ko: '네! 영화관에 가요.',
      },
    },
    {
      tutor: {
        en: 'Great idea. What time shall we meet?',
        es: 'Qué buena idea. ¿A qué hora nos vemos?',
        fr: 'Bonne idée. On se retrouve à quelle heure ?',
        de: 'Gute Idee. Um wie viel Uhr treffen wir uns?',
        it: 'Bella idea. A che ora ci vediamo?',
        pt: 'Boa ideia. A que horas nos encontramos?',
        ko: '좋은 생각이에요. 몇 시에 만날까요?',
      },
      learner: {
        en: 'At seven, in front of the cinema.',
        es: 'A las siete, delante del cine.',
        fr: 'À sept heures, devant le cinéma.',
        de: 'Um sieben, vor dem Kino.',
        it: 'Alle sette, davanti al cinema.',
        pt: 'Às sete, em frente ao cinema.',
        ko: '일곱 시에 영화관 앞에서요.',
      },
    },
    {
      tutor: {
        en: 'Seven is perfect. And after the film, will you be hungry?',
        es: 'A las siete, perfecto. Y después de la película, ¿vas a tener hambre?',
        fr: 'Sept heures, c’est parfait. Et après le film, tu auras faim ?',
        de: 'Sieben ist perfekt. Und nach dem Film, hast du dann Hunger?',
        it: 'Le sette vanno benissimo. E dopo il film avrai fame?',
        pt: 'Sete horas é perfeito. E depois do filme, você vai ter fome?',
        ko: '일곱 시 좋아요. 영화를 보고 나면 배가 고플까요?',
      },
      learner: {
        en: 'Yes, let’s eat a pizza.',
        es: 'Sí, comemos una pizza.',
        fr: 'Oui, on mange une pizza.',
        de: 'Ja, essen wir eine Pizza.',
        it: 'Sì, mangiamo una pizza.',
        pt: 'Sim, vamos comer uma pizza.',
        ko: '네, 피자를 먹어요.',
      },
    },
    {
      tutor: {
        en: 'Cinema and pizza: the best plan of the week! See you on Saturday!',
        es: 'Cine y pizza: ¡el mejor plan de la semana! ¡Hasta el sábado!',
        fr: 'Cinéma et pizza : le meilleur programme de la semaine ! À samedi !',
        de: 'Kino und Pizza: der beste Plan der Woche! Bis Samstag!',
        it: 'Cinema e pizza: il programma migliore della settimana! A sabato!',
        pt: 'Cinema e pizza: o melhor programa da semana! Até sábado!',
        ko: '영화와 피자, 이번 주 최고의 계획이에요! 토요일에 봐요!',
      },
      learner: {
        en: 'See you on Saturday!',
        es: '¡Hasta el sábado!',
        fr: 'À samedi !',
        de: 'Bis Samstag!',
        it: 'A sabato!',
        pt: 'Até sábado!',
        ko: '토요일에 봐요!',
      },
    },
  ],
}
