import type { Scene } from '../script.ts'

export const film: Scene = {
  fits: /film|movie|cinema|series|\btv\b|watching|\bbooks?\b(?! an? )/i,
  lines: [
    {
      tutor: {
        en: 'It is raining, and I do not know what to watch. Do you know a good film?',
        es: 'Está lloviendo y no sé qué ver. ¿Conoces una buena película?',
        fr: 'Il pleut et je ne sais pas quoi regarder. Tu connais un bon film ?',
        de: 'Es regnet, und ich weiß nicht, was ich sehen soll. Kennst du einen guten Film?',
        it: 'Piove e non so che cosa guardare. Conosci un bel film?',
        pt: 'Está chovendo e não sei o que ver. Você conhece um bom filme?',
        ko: '비가 오는데 뭘 볼지 모르겠어요. 좋은 영화를 알아요?',
      },
      learner: {
        en: 'Yes, I know a film about a bear.',
        es: 'Sí, conozco una película sobre un oso.',
        fr: 'Oui, je connais un film sur un ours.',
        de: 'Ja, ich kenne einen Film über einen Bären.',
        it: 'Sì, conosco un film su un orso.',
        pt: 'Sim, conheço um filme sobre um urso.',
        ko: '네, 곰에 대한 영화를 알아요.',
      },
    },
    {
      tutor: {
        en: 'A bear? I am not sure. What happens in it?',
        es: '¿Un oso? No sé. ¿Qué pasa en la película?',
        fr: 'Un ours ? Je ne suis pas sûr. Que se passe-t-il ?',
        de: 'Ein Bär? Ich weiß nicht. Was passiert denn?',
        it: 'Un orso? Non sono sicuro. Che cosa succede?',
        pt: 'Um urso? Não sei. O que acontece no filme?',
        ko: '곰이요? 글쎄요. 무슨 일이 일어나요?',
      },
      learner: {
        en: 'The bear moves to a big city and finds a family.',
        es: 'El oso va a una gran ciudad y encuentra una familia.',
        fr: 'L’ours part dans une grande ville et trouve une famille.',
        de: 'Der Bär zieht in eine große Stadt und findet eine Familie.',
        it: 'L’orso va in una grande città e trova una famiglia.',
        pt: 'O urso vai para uma cidade grande e encontra uma família.',
        ko: '곰이 큰 도시로 가서 가족을 만나요.',
      },
    },
    {
      tutor: {
        en: 'Oh, that sounds sweet. And why should I see it tonight?',
        es: 'Ay, qué tierno. ¿Y por qué tengo que verla esta noche?',
        fr: 'Oh, c’est mignon. Et pourquoi le regarder ce soir ?',
        de: 'Oh, das klingt lieb. Und warum soll ich ihn heute sehen?',
        it: 'Oh, che tenero. E perché dovrei vederlo stasera?',
        pt: 'Ah, que fofo. E por que devo ver hoje à noite?',
        ko: '와, 귀엽네요. 왜 오늘 밤에 봐야 해요?',
      },
      learner: {
        en: 'Because it is funny and makes you happy.',
        es: 'Porque es divertida y te pone contento.',
        fr: 'Parce qu’il est drôle et qu’il rend heureux.',
        de: 'Weil er lustig ist und glücklich macht.',
        it: 'Perché è divertente e mette di buon umore.',
        pt: 'Porque é engraçado e deixa a gente feliz.',
        ko: '재미있고 행복해지니까요.',
      },
    },
    {
      tutor: {
        en: 'You have convinced me, and that is not easy! I will make the popcorn.',
        es: 'Me has convencido, ¡y no es fácil! Yo hago las palomitas.',
        fr: 'Tu m’as convaincu, et ce n’est pas facile ! Je prépare le pop-corn.',
        de: 'Du hast mich überzeugt, und das ist nicht leicht! Ich mache Popcorn.',
        it: 'Mi hai convinto, e non è facile! Io preparo i popcorn.',
        pt: 'Você me convenceu, e não é fácil! Eu faço a pipoca.',
        ko: '설득됐어요, 쉽지 않은 일인데요! 제가 팝콘을 만들게요.',
      },
      learner: {
        en: 'Great, I will bring the blanket!',
        es: '¡Genial, yo llevo la manta!',
        fr: 'Super, j’apporte la couverture !',
        de: 'Toll, ich bringe die Decke mit!',
        it: 'Ottimo, io porto la coperta!',
        pt: 'Ótimo, eu levo o cobertor!',
        ko: '좋아요, 저는 담요를 가져갈게요!',
      },
    },
  ],
}
