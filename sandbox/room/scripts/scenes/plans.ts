/*
 * Holds a dialogue in which two friends arrange an evening out, with the same four exchanges in
 * seven languages. `line` splits the texts into a tutor phrase and a learner phrase, so the first
 * exchange gives the learner "Yes! Let’s go to the cinema." in English. The tutor's words are
 * fixed and take the scripted answer as given, whatever else might be said, so the exchanges make
 * sense in this order.
 */
import { line, type Scene } from '../script.ts'

/**
 * `friends` fits anywhere in a text, but the singular has to be the whole text, with at most "a "
 * or "my " before it: "My friend" fits, "Describe a friend" does not. `plans` needs its "s", while
 * `invit` covers both "invite" and "invitation". Saturday, the cinema, seven o'clock and the pizza
 * come back in later lines, so a change to one of them has to be made there too, in all seven
 * languages. French says "tu" here, as between friends.
 */
export const plans: Scene = {
  fits: /plans|invit|weekend|friends|^(a |my )?friend$|going out|tonight|concert|music/i,
  lines: [
    line({
      en: 'Hey! I have time on Saturday. Would you like to do something together? | Yes! Let’s go to the cinema.',
      es: '¡Hola! El sábado tengo tiempo. ¿Quieres hacer algo conmigo? | ¡Sí! Vamos al cine.',
      fr: 'Salut ! J’ai du temps samedi. Tu veux faire quelque chose avec moi ? | Oui ! Allons au cinéma.',
      de: 'Hey! Am Samstag habe ich Zeit. Möchtest du etwas mit mir machen? | Ja! Gehen wir ins Kino.',
      it: 'Ehi! Sabato ho tempo. Vuoi fare qualcosa insieme? | Sì! Andiamo al cinema.',
      pt: 'Oi! No sábado eu tenho tempo. Quer fazer alguma coisa comigo? | Sim! Vamos ao cinema.',
      ko: '안녕! 토요일에 시간이 있어요. 같이 뭐 할래요? | 네! 영화관에 가요.',
    }),
    line({
      en: 'Great idea. What time shall we meet? | At seven, in front of the cinema.',
      es: 'Qué buena idea. ¿A qué hora nos vemos? | A las siete, delante del cine.',
      fr: 'Bonne idée. On se retrouve à quelle heure ? | À sept heures, devant le cinéma.',
      de: 'Gute Idee. Um wie viel Uhr treffen wir uns? | Um sieben, vor dem Kino.',
      it: 'Bella idea. A che ora ci vediamo? | Alle sette, davanti al cinema.',
      pt: 'Boa ideia. A que horas nos encontramos? | Às sete, em frente ao cinema.',
      ko: '좋은 생각이에요. 몇 시에 만날까요? | 일곱 시에 영화관 앞에서요.',
    }),
    line({
      en: 'Seven is perfect. And after the film, will you be hungry? | Yes, let’s eat a pizza.',
      es: 'A las siete, perfecto. Y después de la película, ¿vas a tener hambre? | Sí, comemos una pizza.',
      fr: 'Sept heures, c’est parfait. Et après le film, tu auras faim ? | Oui, on mange une pizza.',
      de: 'Sieben ist perfekt. Und nach dem Film, hast du dann Hunger? | Ja, essen wir eine Pizza.',
      it: 'Le sette vanno benissimo. E dopo il film avrai fame? | Sì, mangiamo una pizza.',
      pt: 'Sete horas é perfeito. E depois do filme, você vai ter fome? | Sim, vamos comer uma pizza.',
      ko: '일곱 시 좋아요. 영화를 보고 나면 배가 고플까요? | 네, 피자를 먹어요.',
    }),
    line({
      en: 'Cinema and pizza: the best plan of the week! See you on Saturday! | See you on Saturday!',
      es: 'Cine y pizza: ¡el mejor plan de la semana! ¡Hasta el sábado! | ¡Hasta el sábado!',
      fr: 'Cinéma et pizza : le meilleur programme de la semaine ! À samedi ! | À samedi !',
      de: 'Kino und Pizza: der beste Plan der Woche! Bis Samstag! | Bis Samstag!',
      it: 'Cinema e pizza: il programma migliore della settimana! A sabato! | A sabato!',
      pt: 'Cinema e pizza: o melhor programa da semana! Até sábado! | Até sábado!',
      ko: '영화와 피자, 이번 주 최고의 계획이에요! 토요일에 봐요! | 토요일에 봐요!',
    }),
  ],
}
