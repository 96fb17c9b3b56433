import type { Scene } from '../script.ts'

export const appointment: Scene = {
  fits: /arrange|appointment|calendar|schedul|meetings|\bmeeting$/i,
  lines: [
    {
      tutor: {
        en: 'Hello! We need an hour together this week. Which day suits you?',
        es: '¡Hola! Necesitamos una hora juntos esta semana. ¿Qué día te va bien?',
        fr: 'Bonjour ! Il nous faut une heure ensemble cette semaine. Quel jour te convient ?',
        de: 'Hallo! Wir brauchen diese Woche eine Stunde zusammen. Welcher Tag passt dir?',
        it: 'Ciao! Ci serve un’ora insieme questa settimana. Che giorno ti va bene?',
        pt: 'Olá! Precisamos de uma hora juntos esta semana. Que dia é bom para você?',
        ko: '안녕하세요! 이번 주에 한 시간 만나야 해요. 무슨 요일이 좋아요?',
      },
      learner: {
        en: 'Tuesday morning is good for me.',
        es: 'El martes por la mañana me va bien.',
        fr: 'Mardi matin, ça me va.',
        de: 'Dienstagvormittag passt mir gut.',
        it: 'Martedì mattina mi va bene.',
        pt: 'Terça de manhã é bom para mim.',
        ko: '화요일 오전이 좋아요.',
      },
    },
    {
      tutor: {
        en: 'Oh no, on Tuesday I have three meetings. What about Thursday?',
        es: 'Ay, no, el martes tengo tres reuniones. ¿Y el jueves?',
        fr: 'Oh non, mardi j’ai trois réunions. Et jeudi ?',
        de: 'Oh nein, am Dienstag habe ich drei Termine. Wie ist es am Donnerstag?',
        it: 'Oh no, martedì ho tre riunioni. E giovedì?',
        pt: 'Ah, não, na terça tenho três reuniões. E na quinta?',
        ko: '이런, 화요일에는 회의가 세 개 있어요. 목요일은 어때요?',
      },
      learner: {
        en: 'Thursday works too, after lunch.',
        es: 'El jueves también puedo, después de comer.',
        fr: 'Jeudi, c’est possible aussi, après le déjeuner.',
        de: 'Donnerstag geht auch, nach dem Mittagessen.',
        it: 'Va bene anche giovedì, dopo pranzo.',
        pt: 'Quinta também dá, depois do almoço.',
        ko: '목요일도 괜찮아요, 점심 후에요.',
      },
    },
    {
      tutor: {
        en: 'After lunch I am always a little sleepy. At two, with coffee?',
        es: 'Después de comer siempre tengo un poco de sueño. ¿A las dos, con café?',
        fr: 'Après le déjeuner, j’ai toujours un peu sommeil. À deux heures, avec un café ?',
        de: 'Nach dem Essen bin ich immer etwas müde. Um zwei, mit Kaffee?',
        it: 'Dopo pranzo ho sempre un po’ di sonno. Alle due, con un caffè?',
        pt: 'Depois do almoço sempre fico com sono. Às duas, com café?',
        ko: '점심 후에는 항상 조금 졸려요. 두 시에 커피와 함께 어때요?',
      },
      learner: {
        en: 'At two, and I will bring the coffee.',
        es: 'A las dos, y yo llevo el café.',
        fr: 'À deux heures, et j’apporte le café.',
        de: 'Um zwei, und ich bringe den Kaffee mit.',
        it: 'Alle due, e porto io il caffè.',
        pt: 'Às duas, e eu levo o café.',
        ko: '두 시에요, 제가 커피를 가져갈게요.',
      },
    },
    {
      tutor: {
        en: 'You are my favourite colleague. Thursday at two, it is in my calendar!',
        es: 'Eres mi colega favorito. El jueves a las dos, ¡ya está en mi agenda!',
        fr: 'Tu es mon collègue préféré. Jeudi à deux heures, c’est noté !',
        de: 'Du bist mein Lieblingskollege. Donnerstag um zwei, es steht im Kalender!',
        it: 'Sei il mio collega preferito. Giovedì alle due, è segnato!',
        pt: 'Você é meu colega favorito. Quinta às duas, está na agenda!',
        ko: '최고의 동료예요. 목요일 두 시, 달력에 적었어요!',
      },
      learner: {
        en: 'Great, see you on Thursday!',
        es: '¡Genial, hasta el jueves!',
        fr: 'Super, à jeudi !',
        de: 'Super, bis Donnerstag!',
        it: 'Ottimo, a giovedì!',
        pt: 'Ótimo, até quinta!',
        ko: '좋아요, 목요일에 봐요!',
      },
    },
  ],
}
