/*
 * A scene in which two colleagues agree on a time to meet. `sceneScript` opens with the first line
 * and plays one more per turn, whatever the learner says. Each tutor line therefore assumes the
 * sample answer before it: Tuesday is offered and declined, then Thursday, then two o'clock.
 * Changing or moving one line means checking its neighbours in all languages.
 */
import { line, type Scene } from '../script.ts'

/**
 * `fits` is tested against titles, scenarios and goals, and seven scenes in `SCENES` get their
 * chance first. "Meeting" in the singular counts only at the end of the text: "Plan a meeting"
 * matches, but "Meeting new people" does not and is left to other scenes. `schedul` covers both
 * "schedule" and "scheduling". With four lines, turn 3 plays the last one and completes an
 * objective if there is one; at turn 4 a lesson or roleplay says goodbye, while a session goes on
 * with small talk.
 */
export const appointment: Scene = {
  fits: /arrange|appointment|calendar|schedul|meetings|\bmeeting$/i,
  lines: [
    line({
      en: 'Hello! We need an hour together this week. Which day suits you? | Tuesday morning is good for me.',
      es: '¡Hola! Necesitamos una hora juntos esta semana. ¿Qué día te va bien? | El martes por la mañana me va bien.',
      fr: 'Bonjour ! Il nous faut une heure ensemble cette semaine. Quel jour te convient ? | Mardi matin, ça me va.',
      de: 'Hallo! Wir brauchen diese Woche eine Stunde zusammen. Welcher Tag passt dir? | Dienstagvormittag passt mir gut.',
      it: 'Ciao! Ci serve un’ora insieme questa settimana. Che giorno ti va bene? | Martedì mattina mi va bene.',
      pt: 'Olá! Precisamos de uma hora juntos esta semana. Que dia é bom para você? | Terça de manhã é bom para mim.',
      ko: '안녕하세요! 이번 주에 한 시간 만나야 해요. 무슨 요일이 좋아요? | 화요일 오전이 좋아요.',
    }),
    line({
      en: 'Oh no, on Tuesday I have three meetings. What about Thursday? | Thursday works too, after lunch.',
      es: 'Ay, no, el martes tengo tres reuniones. ¿Y el jueves? | El jueves también puedo, después de comer.',
      fr: 'Oh non, mardi j’ai trois réunions. Et jeudi ? | Jeudi, c’est possible aussi, après le déjeuner.',
      de: 'Oh nein, am Dienstag habe ich drei Termine. Wie ist es am Donnerstag? | Donnerstag geht auch, nach dem Mittagessen.',
      it: 'Oh no, martedì ho tre riunioni. E giovedì? | Va bene anche giovedì, dopo pranzo.',
      pt: 'Ah, não, na terça tenho três reuniões. E na quinta? | Quinta também dá, depois do almoço.',
      ko: '이런, 화요일에는 회의가 세 개 있어요. 목요일은 어때요? | 목요일도 괜찮아요, 점심 후에요.',
    }),
    line({
      en: 'After lunch I am always a little sleepy. At two, with coffee? | At two, and I will bring the coffee.',
      es: 'Después de comer siempre tengo un poco de sueño. ¿A las dos, con café? | A las dos, y yo llevo el café.',
      fr: 'Après le déjeuner, j’ai toujours un peu sommeil. À deux heures, avec un café ? | À deux heures, et j’apporte le café.',
      de: 'Nach dem Essen bin ich immer etwas müde. Um zwei, mit Kaffee? | Um zwei, und ich bringe den Kaffee mit.',
      it: 'Dopo pranzo ho sempre un po’ di sonno. Alle due, con un caffè? | Alle due, e porto io il caffè.',
      pt: 'Depois do almoço sempre fico com sono. Às duas, com café? | Às duas, e eu levo o café.',
      ko: '점심 후에는 항상 조금 졸려요. 두 시에 커피와 함께 어때요? | 두 시에요, 제가 커피를 가져갈게요.',
    }),
    line({
      en: 'You are my favourite colleague. Thursday at two, it is in my calendar! | Great, see you on Thursday!',
      es: 'Eres mi colega favorito. El jueves a las dos, ¡ya está en mi agenda! | ¡Genial, hasta el jueves!',
      fr: 'Tu es mon collègue préféré. Jeudi à deux heures, c’est noté ! | Super, à jeudi !',
      de: 'Du bist mein Lieblingskollege. Donnerstag um zwei, es steht im Kalender! | Super, bis Donnerstag!',
      it: 'Sei il mio collega preferito. Giovedì alle due, è segnato! | Ottimo, a giovedì!',
      pt: 'Você é meu colega favorito. Quinta às duas, está na agenda! | Ótimo, até quinta!',
      ko: '최고의 동료예요. 목요일 두 시, 달력에 적었어요! | 좋아요, 목요일에 봐요!',
    }),
  ],
}
