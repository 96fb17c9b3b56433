/*
 * Presents a chat between neighbours in which one asks the other to water the plants during a
 * holiday. A short pattern finds texts about neighbours and favours. The four exchanges are handed
 * to `line` in seven languages, with the upstairs neighbour before " | " and the plant owner after
 * it. Here the reply starts the real topic: the owner asks the favour, and the next prompts
 * respond to it. That makes the first reply the hinge of the scene.
 */
import { line, type Scene } from '../script.ts'

/**
 * `u?` accepts both British and American spelling, "neighbour" and "neighbor". The closing `\b`
 * belongs only to the second alternative: "favours" matches, but in "favourite" the letter after
 * "favour" is an "i", so it fails, and "my favourite film" is left to the film scene.
 * "neighbourhood" does match, because the first alternative has no such end. The last prompt
 * repeats "twice a week" from the third reply and the singing from the third prompt, so a new
 * watering rhythm must be changed in two exchanges. Its holiday wish explains why help is needed
 * in August.
 */
export const neighbours: Scene = {
  fits: /neighbou?r|favou?rs?\b/i,
  lines: [
    line({
      en: 'Hello! I live upstairs, and I have heard your music. It is lovely! How are you? | Fine, thank you. May I ask you a favour?',
      es: '¡Hola! Vivo arriba y he oído tu música. ¡Me encanta! ¿Cómo estás? | Bien, gracias. ¿Puedo pedirte un favor?',
      fr: 'Bonjour ! J’habite au-dessus et j’ai entendu ta musique. Elle est belle ! Comment vas-tu ? | Bien, merci. Je peux te demander un service ?',
      de: 'Hallo! Ich wohne oben und höre deine Musik. Sie ist schön! Wie geht es dir? | Gut, danke. Darf ich dich um etwas bitten?',
      it: 'Ciao! Abito al piano di sopra e ho sentito la tua musica. È bella! Come stai? | Bene, grazie. Posso chiederti un favore?',
      pt: 'Olá! Moro no andar de cima e ouvi a sua música. É linda! Como vai? | Bem, obrigado. Posso pedir um favor?',
      ko: '안녕하세요! 저는 위층에 살아요. 음악이 들렸어요, 정말 좋던데요! 잘 지내요? | 네, 고마워요. 부탁 하나 해도 될까요?',
    }),
    line({
      en: 'Of course, that is what neighbours are for. What is it? | Can you water my plants in August?',
      es: 'Claro, para eso están los vecinos. ¿Qué necesitas? | ¿Puedes regar mis plantas en agosto?',
      fr: 'Bien sûr, les voisins sont là pour ça. De quoi s’agit-il ? | Tu peux arroser mes plantes en août ?',
      de: 'Natürlich, dafür sind Nachbarn da. Worum geht es? | Kannst du im August meine Pflanzen gießen?',
      it: 'Certo, i vicini servono a questo. Di che cosa si tratta? | Puoi innaffiare le mie piante ad agosto?',
      pt: 'Claro, os vizinhos são para isso. O que é? | Pode regar minhas plantas em agosto?',
      ko: '그럼요, 이웃이잖아요. 무슨 부탁이에요? | 팔월에 제 화분에 물을 줄 수 있어요?',
    }),
    line({
      en: 'With pleasure! I will even sing to them. How often do they need water? | Twice a week is enough.',
      es: '¡Con mucho gusto! Hasta les voy a cantar. ¿Cada cuánto necesitan agua? | Dos veces por semana es suficiente.',
      fr: 'Avec plaisir ! Je vais même leur chanter des chansons. Il leur faut de l’eau tous les combien ? | Deux fois par semaine, ça suffit.',
      de: 'Sehr gern! Ich singe ihnen sogar etwas vor. Wie oft brauchen sie Wasser? | Zweimal in der Woche reicht.',
      it: 'Con piacere! Canterò anche per loro. Ogni quanto hanno bisogno di acqua? | Due volte alla settimana bastano.',
      pt: 'Com prazer! Vou até cantar para elas. De quanto em quanto tempo precisam de água? | Duas vezes por semana é suficiente.',
      ko: '좋아요! 노래도 불러 줄게요. 물을 얼마나 자주 줘야 해요? | 일주일에 두 번이면 돼요.',
    }),
    line({
      en: 'Twice a week, and a song on Sundays. Have a wonderful holiday! | Thank you, you are very kind!',
      es: 'Dos veces por semana, y una canción los domingos. ¡Que tengas unas vacaciones estupendas! | ¡Gracias, eres muy amable!',
      fr: 'Deux fois par semaine, et une chanson le dimanche. Bonnes vacances ! | Merci, tu es très gentil !',
      de: 'Zweimal in der Woche, und sonntags ein Lied. Schönen Urlaub! | Danke, das ist sehr nett von dir!',
      it: 'Due volte alla settimana, e una canzone la domenica. Buone vacanze! | Grazie, sei molto gentile!',
      pt: 'Duas vezes por semana, e uma canção aos domingos. Boas férias! | Obrigado, você é muito gentil!',
      ko: '일주일에 두 번, 일요일에는 노래 한 곡. 즐거운 휴가 보내세요! | 고마워요, 정말 친절하네요!',
    }),
  ],
}
