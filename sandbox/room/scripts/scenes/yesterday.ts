import type { Scene } from '../script.ts'

export const yesterday: Scene = {
  fits: /yesterday|stor(y|ies)|\bpast\b/i,
  lines: [
    {
      tutor: {
        en: 'You are smiling! Something happened yesterday. Tell me, where were you?',
        es: '¡Estás sonriendo! Ayer pasó algo. Cuéntame, ¿dónde estabas?',
        fr: 'Tu souris ! Il s’est passé quelque chose hier. Raconte, où étais-tu ?',
        de: 'Du lächelst! Gestern ist etwas passiert. Erzähl, wo warst du?',
        it: 'Stai sorridendo! Ieri è successo qualcosa. Racconta, dov’eri?',
        pt: 'Você está sorrindo! Aconteceu alguma coisa ontem. Conte, onde você estava?',
        ko: '웃고 있네요! 어제 무슨 일이 있었군요. 어디에 있었어요?',
      },
      learner: {
        en: 'I was in the park with a friend.',
        es: 'Estaba en el parque con un amigo.',
        fr: 'J’étais au parc avec un ami.',
        de: 'Ich war mit einem Freund im Park.',
        it: 'Ero al parco con un amico.',
        pt: 'Eu estava no parque com um amigo.',
        ko: '친구와 공원에 있었어요.',
      },
    },
    {
      tutor: {
        en: 'In the park, good. And then, what did you see?',
        es: 'En el parque, bien. Y luego, ¿qué visteis?',
        fr: 'Au parc, bien. Et ensuite, qu’est-ce que vous avez vu ?',
        de: 'Im Park, gut. Und dann, was habt ihr gesehen?',
        it: 'Al parco, bene. E poi, che cosa avete visto?',
        pt: 'No parque, certo. E depois, o que vocês viram?',
        ko: '공원이요, 좋아요. 그다음에 무엇을 봤어요?',
      },
      learner: {
        en: 'We saw a dog with a hat.',
        es: 'Vimos un perro con sombrero.',
        fr: 'Nous avons vu un chien avec un chapeau.',
        de: 'Wir haben einen Hund mit Hut gesehen.',
        it: 'Abbiamo visto un cane con il cappello.',
        pt: 'Vimos um cachorro de chapéu.',
        ko: '모자를 쓴 개를 봤어요.',
      },
    },
    {
      tutor: {
        en: 'With a hat! I do not believe it. And what did the dog do?',
        es: '¡Con sombrero! No me lo creo. ¿Y qué hizo el perro?',
        fr: 'Avec un chapeau ! Je n’y crois pas. Et qu’a fait le chien ?',
        de: 'Mit Hut! Das glaube ich nicht. Und was hat der Hund gemacht?',
        it: 'Con il cappello! Non ci credo. E che cosa ha fatto il cane?',
        pt: 'De chapéu! Não acredito. E o que o cachorro fez?',
        ko: '모자를요! 믿을 수 없어요. 그 개가 뭘 했어요?',
      },
      learner: {
        en: 'He ate my sandwich.',
        es: 'Se comió mi bocadillo.',
        fr: 'Il a mangé mon sandwich.',
        de: 'Er hat mein Brot gegessen.',
        it: 'Ha mangiato il mio panino.',
        pt: 'Ele comeu o meu sanduíche.',
        ko: '제 샌드위치를 먹었어요.',
      },
    },
    {
      tutor: {
        en: 'That is the best story of the week! You told it so well that I could see the hat.',
        es: '¡Es la mejor historia de la semana! La has contado tan bien que he visto el sombrero.',
        fr: 'C’est la meilleure histoire de la semaine ! Tu l’as si bien racontée que j’ai vu le chapeau.',
        de: 'Das ist die beste Geschichte der Woche! Du erzählst so gut, dass ich den Hut vor mir sehe.',
        it: 'È la storia più bella della settimana! L’hai raccontata così bene che ho visto il cappello.',
        pt: 'É a melhor história da semana! Você contou tão bem que eu vi o chapéu.',
        ko: '이번 주 최고의 이야기예요! 정말 잘 말해서 모자가 눈에 보였어요.',
      },
      learner: {
        en: 'Now I am hungry again!',
        es: '¡Ahora vuelvo a tener hambre!',
        fr: 'Maintenant, j’ai encore faim !',
        de: 'Jetzt habe ich wieder Hunger!',
        it: 'Adesso ho di nuovo fame!',
        pt: 'Agora estou com fome de novo!',
        ko: '이제 또 배가 고파요!',
      },
    },
  ],
}
