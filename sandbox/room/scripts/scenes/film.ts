/*
 * Stages a rainy-evening talk in which one speaker asks for a film and the other recommends one
 * about a bear. The regular expression picks the texts the scene is meant for, and the four `line`
 * calls hold the exchanges in seven languages, prompt before " | " and reply after it. The talk is
 * a chain of suggestion, plot, reason and agreement, so each prompt reacts to the reply before it
 * and the array order must be kept.
 */
import { line, type Scene } from '../script.ts'

/**
 * The last alternative accepts "book" or "books" as a noun and uses a lookahead to refuse the
 * verb. In "book a table" the word is followed by " a ", so it fails; in "books about bears" the
 * text after it is " ab", which is not " a " or " an ", so it matches. Without the lookahead, café
 * and hotel phrases such as "book a room" would match here too. The boundaries also keep out
 * "booking" and "notebook". The bear named in the first reply returns in the second prompt, so
 * both change together.
 */
export const film: Scene = {
  fits: /film|movie|cinema|series|\btv\b|watching|\bbooks?\b(?! an? )/i,
  lines: [
    line({
      en: 'It is raining, and I do not know what to watch. Do you know a good film? | Yes, I know a film about a bear.',
      es: 'Está lloviendo y no sé qué ver. ¿Conoces una buena película? | Sí, conozco una película sobre un oso.',
      fr: 'Il pleut et je ne sais pas quoi regarder. Tu connais un bon film ? | Oui, je connais un film sur un ours.',
      de: 'Es regnet, und ich weiß nicht, was ich sehen soll. Kennst du einen guten Film? | Ja, ich kenne einen Film über einen Bären.',
      it: 'Piove e non so che cosa guardare. Conosci un bel film? | Sì, conosco un film su un orso.',
      pt: 'Está chovendo e não sei o que ver. Você conhece um bom filme? | Sim, conheço um filme sobre um urso.',
      ko: '비가 오는데 뭘 볼지 모르겠어요. 좋은 영화를 알아요? | 네, 곰에 대한 영화를 알아요.',
    }),
    line({
      en: 'A bear? I am not sure. What happens in it? | The bear moves to a big city and finds a family.',
      es: '¿Un oso? No sé. ¿Qué pasa en la película? | El oso va a una gran ciudad y encuentra una familia.',
      fr: 'Un ours ? Je ne suis pas sûr. Que se passe-t-il ? | L’ours part dans une grande ville et trouve une famille.',
      de: 'Ein Bär? Ich weiß nicht. Was passiert denn? | Der Bär zieht in eine große Stadt und findet eine Familie.',
      it: 'Un orso? Non sono sicuro. Che cosa succede? | L’orso va in una grande città e trova una famiglia.',
      pt: 'Um urso? Não sei. O que acontece no filme? | O urso vai para uma cidade grande e encontra uma família.',
      ko: '곰이요? 글쎄요. 무슨 일이 일어나요? | 곰이 큰 도시로 가서 가족을 만나요.',
    }),
    line({
      en: 'Oh, that sounds sweet. And why should I see it tonight? | Because it is funny and makes you happy.',
      es: 'Ay, qué tierno. ¿Y por qué tengo que verla esta noche? | Porque es divertida y te pone contento.',
      fr: 'Oh, c’est mignon. Et pourquoi le regarder ce soir ? | Parce qu’il est drôle et qu’il rend heureux.',
      de: 'Oh, das klingt lieb. Und warum soll ich ihn heute sehen? | Weil er lustig ist und glücklich macht.',
      it: 'Oh, che tenero. E perché dovrei vederlo stasera? | Perché è divertente e mette di buon umore.',
      pt: 'Ah, que fofo. E por que devo ver hoje à noite? | Porque é engraçado e deixa a gente feliz.',
      ko: '와, 귀엽네요. 왜 오늘 밤에 봐야 해요? | 재미있고 행복해지니까요.',
    }),
    line({
      en: 'You have convinced me, and that is not easy! I will make the popcorn. | Great, I will bring the blanket!',
      es: 'Me has convencido, ¡y no es fácil! Yo hago las palomitas. | ¡Genial, yo llevo la manta!',
      fr: 'Tu m’as convaincu, et ce n’est pas facile ! Je prépare le pop-corn. | Super, j’apporte la couverture !',
      de: 'Du hast mich überzeugt, und das ist nicht leicht! Ich mache Popcorn. | Toll, ich bringe die Decke mit!',
      it: 'Mi hai convinto, e non è facile! Io preparo i popcorn. | Ottimo, io porto la coperta!',
      pt: 'Você me convenceu, e não é fácil! Eu faço a pipoca. | Ótimo, eu levo o cobertor!',
      ko: '설득됐어요, 쉽지 않은 일인데요! 제가 팝콘을 만들게요. | 좋아요, 저는 담요를 가져갈게요!',
    }),
  ],
}
