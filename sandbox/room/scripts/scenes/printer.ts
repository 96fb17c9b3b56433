/*
 * Provides a dialogue about asking a colleague for help with a printer, written out in seven
 * languages. The tutor narrows the problem down step by step: what is wrong, which light is on,
 * where the paper is, and then the thanks. `line` turns each set of texts into a tutor phrase and
 * a learner phrase, and `fits` describes the texts that the scene suits. Nothing is computed
 * later, as the module's constant already holds the finished lines.
 */
import { line, type Scene } from '../script.ts'

/**
 * A bare "help" would fit many unrelated texts, so `fits` accepts it as the whole text or in the
 * phrase "for help": "Help" and "Ask for help" fit, "Help a friend" does not. The red light in the
 * second answer is what the tutor explains in the third line, so the colour and the missing paper
 * belong together. The printer is treated as an animal throughout: a lion, then hungry, then
 * purring. The Korean text ends with the plain statement that it works now, so the translations
 * need to agree in meaning but not word for word.
 */
export const printer: Scene = {
  fits: /colleague|printer|repair|for help|^help$/i,
  lines: [
    line({
      en: 'You look at the printer as if it were a lion. What is the problem? | Can you help me? The printer does not work.',
      es: 'Miras la impresora como si fuera un león. ¿Cuál es el problema? | ¿Puedes ayudarme? La impresora no funciona.',
      fr: 'Tu regardes l’imprimante comme si c’était un lion. Quel est le problème ? | Tu peux m’aider ? L’imprimante ne marche pas.',
      de: 'Du schaust den Drucker an wie einen Löwen. Was ist das Problem? | Kannst du mir helfen? Der Drucker geht nicht.',
      it: 'Guardi la stampante come se fosse un leone. Qual è il problema? | Puoi aiutarmi? La stampante non funziona.',
      pt: 'Você olha para a impressora como se fosse um leão. Qual é o problema? | Pode me ajudar? A impressora não funciona.',
      ko: '프린터를 사자처럼 보고 있네요. 무슨 문제예요? | 도와줄 수 있어요? 프린터가 안 돼요.',
    }),
    line({
      en: 'Of course. Is there a light? Which colour is it? | There is a red light.',
      es: 'Claro. ¿Hay una luz? ¿De qué color es? | Hay una luz roja.',
      fr: 'Bien sûr. Il y a une lumière ? De quelle couleur ? | Il y a une lumière rouge.',
      de: 'Natürlich. Leuchtet ein Licht? Welche Farbe hat es? | Da ist ein rotes Licht.',
      it: 'Certo. C’è una luce? Di che colore è? | C’è una luce rossa.',
      pt: 'Claro. Tem uma luz? De que cor ela é? | Tem uma luz vermelha.',
      ko: '그럼요. 불이 켜져 있어요? 무슨 색이에요? | 빨간 불이 있어요.',
    }),
    line({
      en: 'Red means that it is hungry. It needs paper! Where do we keep the paper? | The paper is in the cupboard.',
      es: 'Roja significa que tiene hambre. ¡Necesita papel! ¿Dónde está el papel? | El papel está en el armario.',
      fr: 'Rouge, ça veut dire qu’elle a faim. Il lui faut du papier ! Où est le papier ? | Le papier est dans l’armoire.',
      de: 'Rot heißt, er hat Hunger. Er braucht Papier! Wo ist das Papier? | Das Papier ist im Schrank.',
      it: 'Rosso vuol dire che ha fame. Le serve la carta! Dov’è la carta? | La carta è nell’armadio.',
      pt: 'Vermelho quer dizer que está com fome. Precisa de papel! Onde está o papel? | O papel está no armário.',
      ko: '빨간색은 배가 고프다는 뜻이에요. 종이가 필요해요! 종이가 어디 있어요? | 종이는 장 안에 있어요.',
    }),
    line({
      en: 'Listen, it is purring! You explained the problem so well that we were quick. | Thank you very much for your help!',
      es: '¡Escucha, ronronea! Has explicado el problema tan bien que ha sido rápido. | ¡Muchas gracias por tu ayuda!',
      fr: 'Écoute, elle ronronne ! Tu as si bien expliqué le problème que c’était rapide. | Merci beaucoup pour ton aide !',
      de: 'Hör mal, er schnurrt! Du hast das Problem so gut erklärt, dass es schnell ging. | Vielen Dank für deine Hilfe!',
      it: 'Senti, fa le fusa! Hai spiegato il problema così bene che abbiamo fatto presto. | Grazie mille per l’aiuto!',
      pt: 'Escute, ela está ronronando! Você explicou tão bem o problema que foi rápido. | Muito obrigado pela ajuda!',
      ko: '들어 봐요, 이제 잘 돼요! 문제를 잘 설명해서 빨리 끝났어요. | 도와줘서 정말 고마워요!',
    }),
  ],
}
