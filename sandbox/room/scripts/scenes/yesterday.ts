/*
 * Defines a dialogue for practising the past tense, in which the learner tells a short story about
 * a dog in a park. The tutor asks where, what was seen and what happened next, and the scripted
 * answers supply the story piece by piece. `line` splits the texts of each exchange into the two
 * speakers' phrases for seven languages, and the array keeps them in the order of the story.
 */
import { line, type Scene } from '../script.ts'

/**
 * `stor(y|ies)` fits "story" and "stories" but not "store", and as it has no boundary it is also
 * found in "history". `\bpast\b` needs both of its boundaries, or "pasta" and "pastry" would fit.
 * The first answer brings in a friend, so the next question is put to two people. English "you"
 * hides this, but the other European texts show it with plural forms: "visteis", "vous avez vu",
 * "habt ihr", "avete" and "vocês". The hat and the sandwich return in later lines, the sandwich as
 * the reason for being hungry again.
 */
export const yesterday: Scene = {
  fits: /yesterday|stor(y|ies)|\bpast\b/i,
  lines: [
    line({
      en: 'You are smiling! Something happened yesterday. Tell me, where were you? | I was in the park with a friend.',
      es: '¡Estás sonriendo! Ayer pasó algo. Cuéntame, ¿dónde estabas? | Estaba en el parque con un amigo.',
      fr: 'Tu souris ! Il s’est passé quelque chose hier. Raconte, où étais-tu ? | J’étais au parc avec un ami.',
      de: 'Du lächelst! Gestern ist etwas passiert. Erzähl, wo warst du? | Ich war mit einem Freund im Park.',
      it: 'Stai sorridendo! Ieri è successo qualcosa. Racconta, dov’eri? | Ero al parco con un amico.',
      pt: 'Você está sorrindo! Aconteceu alguma coisa ontem. Conte, onde você estava? | Eu estava no parque com um amigo.',
      ko: '웃고 있네요! 어제 무슨 일이 있었군요. 어디에 있었어요? | 친구와 공원에 있었어요.',
    }),
    line({
      en: 'In the park, good. And then, what did you see? | We saw a dog with a hat.',
      es: 'En el parque, bien. Y luego, ¿qué visteis? | Vimos un perro con sombrero.',
      fr: 'Au parc, bien. Et ensuite, qu’est-ce que vous avez vu ? | Nous avons vu un chien avec un chapeau.',
      de: 'Im Park, gut. Und dann, was habt ihr gesehen? | Wir haben einen Hund mit Hut gesehen.',
      it: 'Al parco, bene. E poi, che cosa avete visto? | Abbiamo visto un cane con il cappello.',
      pt: 'No parque, certo. E depois, o que vocês viram? | Vimos um cachorro de chapéu.',
      ko: '공원이요, 좋아요. 그다음에 무엇을 봤어요? | 모자를 쓴 개를 봤어요.',
    }),
    line({
      en: 'With a hat! I do not believe it. And what did the dog do? | He ate my sandwich.',
      es: '¡Con sombrero! No me lo creo. ¿Y qué hizo el perro? | Se comió mi bocadillo.',
      fr: 'Avec un chapeau ! Je n’y crois pas. Et qu’a fait le chien ? | Il a mangé mon sandwich.',
      de: 'Mit Hut! Das glaube ich nicht. Und was hat der Hund gemacht? | Er hat mein Brot gegessen.',
      it: 'Con il cappello! Non ci credo. E che cosa ha fatto il cane? | Ha mangiato il mio panino.',
      pt: 'De chapéu! Não acredito. E o que o cachorro fez? | Ele comeu o meu sanduíche.',
      ko: '모자를요! 믿을 수 없어요. 그 개가 뭘 했어요? | 제 샌드위치를 먹었어요.',
    }),
    line({
      en: 'That is the best story of the week! You told it so well that I could see the hat. | Now I am hungry again!',
      es: '¡Es la mejor historia de la semana! La has contado tan bien que he visto el sombrero. | ¡Ahora vuelvo a tener hambre!',
      fr: 'C’est la meilleure histoire de la semaine ! Tu l’as si bien racontée que j’ai vu le chapeau. | Maintenant, j’ai encore faim !',
      de: 'Das ist die beste Geschichte der Woche! Du erzählst so gut, dass ich den Hut vor mir sehe. | Jetzt habe ich wieder Hunger!',
      it: 'È la storia più bella della settimana! L’hai raccontata così bene che ho visto il cappello. | Adesso ho di nuovo fame!',
      pt: 'É a melhor história da semana! Você contou tão bem que eu vi o chapéu. | Agora estou com fome de novo!',
      ko: '이번 주 최고의 이야기예요! 정말 잘 말해서 모자가 눈에 보였어요. | 이제 또 배가 고파요!',
    }),
  ],
}
