import type { Scene } from '../script.ts'

export const neighbours: Scene = {
  fits: /neighbou?r|favou?rs?\b/i,
  lines: [
    {
      tutor: {
        en: 'Hello! I live upstairs, and I have heard your music. It is lovely! How are you?',
        es: '¡Hola! Vivo arriba y he oído tu música. ¡Me encanta! ¿Cómo estás?',
        fr: 'Bonjour ! J’habite au-dessus et j’ai entendu ta musique. Elle est belle ! Comment vas-tu ?',
        de: 'Hallo! Ich wohne oben und höre deine Musik. Sie ist schön! Wie geht es dir?',
        it: 'Ciao! Abito al piano di sopra e ho sentito la tua musica. È bella! Come stai?',
        pt: 'Olá! Moro no andar de cima e ouvi a sua música. É linda! Como vai?',
        ko: '안녕하세요! 저는 위층에 살아요. 음악이 들렸어요, 정말 좋던데요! 잘 지내요?',
      },
      learner: {
        en: 'Fine, thank you. May I ask you a favour?',
        es: 'Bien, gracias. ¿Puedo pedirte un favor?',
        fr: 'Bien, merci. Je peux te demander un service ?',
        de: 'Gut, danke. Darf ich dich um etwas bitten?',
        it: 'Bene, grazie. Posso chiederti un favore?',
        pt: 'Bem, obrigado. Posso pedir um favor?',
        ko: '네, 고마워요. 부탁 하나 해도 될까요?',
      },
    },
    {
      tutor: {
        en: 'Of course, that is what neighbours are for. What is it?',
        es: 'Claro, para eso están los vecinos. ¿Qué necesitas?',
        fr: 'Bien sûr, les voisins sont là pour ça. De quoi s’agit-il ?',
        de: 'Natürlich, dafür sind Nachbarn da. Worum geht es?',
        it: 'Certo, i vicini servono a questo. Di che cosa si tratta?',
        pt: 'Claro, os vizinhos são para isso. O que é?',
        ko: '그럼요, 이웃이잖아요. 무슨 부탁이에요?',
      },
      learner: {
        en: 'Can you water my plants in August?',
        es: '¿Puedes regar mis plantas en agosto?',
        fr: 'Tu peux arroser mes plantes en août ?',
        de: 'Kannst du im August meine Pflanzen gießen?',
        it: 'Puoi innaffiare le mie piante ad agosto?',
        pt: 'Pode regar minhas plantas em agosto?',
        ko: '팔월에 제 화분에 물을 줄 수 있어요?',
      },
    },
    {
      tutor: {
        en: 'With pleasure! I will even sing to them. How often do they need water?',
        es: '¡Con mucho gusto! Hasta les voy a cantar. ¿Cada cuánto necesitan agua?',
        fr: 'Avec plaisir ! Je vais même leur chanter des chansons. Il leur faut de l’eau tous les combien ?',
        de: 'Sehr gern! Ich singe ihnen sogar etwas vor. Wie oft brauchen sie Wasser?',
        it: 'Con piacere! Canterò anche per loro. Ogni quanto hanno bisogno di acqua?',
        pt: 'Com prazer! Vou até cantar para elas. De quanto em quanto tempo precisam de água?',
        ko: '좋아요! 노래도 불러 줄게요. 물을 얼마나 자주 줘야 해요?',
      },
      learner: {
        en: 'Twice a week is enough.',
        es: 'Dos veces por semana es suficiente.',
        fr: 'Deux fois par semaine, ça suffit.',
        de: 'Zweimal in der Woche reicht.',
        it: 'Due volte alla settimana bastano.',
        pt: 'Duas vezes por semana é suficiente.',
        ko: '일주일에 두 번이면 돼요.',
      },
    },
    {
      tutor: {
        en: 'Twice a week, and a song on Sundays. Have a wonderful holiday!',
        es: 'Dos veces por semana, y una canción los domingos. ¡Que tengas unas vacaciones estupendas!',
        fr: 'Deux fois par semaine, et une chanson le dimanche. Bonnes vacances !',
        de: 'Zweimal in der Woche, und sonntags ein Lied. Schönen Urlaub!',
        it: 'Due volte alla settimana, e una canzone la domenica. Buone vacanze!',
        pt: 'Duas vezes por semana, e uma canção aos domingos. Boas férias!',
        ko: '일주일에 두 번, 일요일에는 노래 한 곡. 즐거운 휴가 보내세요!',
      },
      learner: {
        en: 'Thank you, you are very kind!',
        es: '¡Gracias, eres muy amable!',
        fr: 'Merci, tu es très gentil !',
        de: 'Danke, das ist sehr nett von dir!',
        it: 'Grazie, sei molto gentile!',
        pt: 'Obrigado, você é muito gentil!',
        ko: '고마워요, 정말 친절하네요!',
      },
    },
  ],
}
