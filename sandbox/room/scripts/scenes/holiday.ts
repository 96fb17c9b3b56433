/*
 * Builds a conversation around an old holiday photo: where it was taken, who is in it and how it
 * felt to be there. `fits` describes the texts this suits, while `lines` lists four exchanges that
 * `line` receives in seven languages, with the friend's prompt and the owner's reply on either
 * side of " | ". Most of the talk looks back in the past tense, and the final reply turns to a
 * wish for the future. The picture ties the first and last prompts together.
 */
import { line, type Scene } from '../script.ts'

export const holiday: Scene = {
  fits: /holiday|photo|vacation|beach/i,
  lines: [
    line({
      en: 'Look, an old photo! You are standing on a beach. Where was that? | That was on an island, ten years ago.',
      es: '¡Mira, una foto antigua! Estás en una playa. ¿Dónde fue? | Fue en una isla, hace diez años.',
      fr: 'Regarde, une vieille photo ! Tu es sur une plage. C’était où ? | C’était sur une île, il y a dix ans.',
      de: 'Schau, ein altes Foto! Du stehst an einem Strand. Wo war das? | Das war auf einer Insel, vor zehn Jahren.',
      it: 'Guarda, una vecchia foto! Sei su una spiaggia. Dov’era? | Era su un’isola, dieci anni fa.',
      pt: 'Olhe, uma foto antiga! Você está em uma praia. Onde foi? | Foi em uma ilha, há dez anos.',
      ko: '봐요, 오래된 사진이에요! 바닷가에 서 있네요. 어디였어요? | 십 년 전에 어떤 섬이었어요.',
    }),
    line({
      en: 'An island, how lovely! Who is the person beside you? | That is my sister. She was afraid of the fish.',
      es: 'Una isla, ¡qué bonito! ¿Quién es la persona a tu lado? | Es mi hermana. Tenía miedo de los peces.',
      fr: 'Une île, que c’est beau ! Qui est la personne à côté de toi ? | C’est ma sœur. Elle avait peur des poissons.',
      de: 'Eine Insel, wie schön! Wer ist das neben dir? | Das ist meine Schwester. Sie hatte Angst vor den Fischen.',
      it: 'Un’isola, che bello! Chi è la persona accanto a te? | È mia sorella. Aveva paura dei pesci.',
      pt: 'Uma ilha, que lindo! Quem é a pessoa ao seu lado? | É a minha irmã. Ela tinha medo dos peixes.',
      ko: '섬이라니, 멋져요! 옆에 있는 사람은 누구예요? | 제 여동생이에요. 물고기를 무서워했어요.',
    }),
    line({
      en: 'I understand her, they look so serious. How did you feel there? | I was free and very happy.',
      es: 'La entiendo, los peces son muy serios. ¿Cómo te sentías allí? | Me sentía libre y muy feliz.',
      fr: 'Je la comprends, ils ont l’air si sérieux. Comment te sentais-tu là-bas ? | Je me sentais libre et très heureux.',
      de: 'Das verstehe ich, Fische schauen so ernst. Wie hast du dich dort gefühlt? | Ich war frei und sehr glücklich.',
      it: 'La capisco, hanno un’aria così seria. Come ti sentivi lì? | Ero libero e molto felice.',
      pt: 'Eu a entendo, eles parecem tão sérios. Como você se sentia lá? | Eu me sentia livre e muito feliz.',
      ko: '이해해요, 물고기는 너무 진지해 보여요. 거기서 기분이 어땠어요? | 자유롭고 아주 행복했어요.',
    }),
    line({
      en: 'One can see it in the photo, and hear it in your voice. Thank you for telling me! | I would like to go there again.',
      es: 'Se ve en la foto y se oye en tu voz. ¡Gracias por contármelo! | Me gustaría volver.',
      fr: 'Ça se voit sur la photo et ça s’entend dans ta voix. Merci de me l’avoir raconté ! | J’aimerais y retourner.',
      de: 'Man sieht es auf dem Foto und hört es in deiner Stimme. Danke fürs Erzählen! | Ich möchte wieder dorthin fahren.',
      it: 'Si vede nella foto e si sente nella tua voce. Grazie di avermelo raccontato! | Mi piacerebbe tornarci.',
      pt: 'Dá para ver na foto e ouvir na sua voz. Obrigado por me contar! | Gostaria de voltar lá.',
      ko: '사진에서도 보이고 목소리에서도 들려요. 이야기해 줘서 고마워요! | 다시 가고 싶어요.',
    }),
  ],
}
