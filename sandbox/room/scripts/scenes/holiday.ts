import type { Scene } from '../script.ts'

export const holiday: Scene = {
  fits: /holiday|photo|vacation|beach/i,
  lines: [
    {
      tutor: {
        en: 'Look, an old photo! You are standing on a beach. Where was that?',
        es: '¡Mira, una foto antigua! Estás en una playa. ¿Dónde fue?',
        fr: 'Regarde, une vieille photo ! Tu es sur une plage. C’était où ?',
        de: 'Schau, ein altes Foto! Du stehst an einem Strand. Wo war das?',
        it: 'Guarda, una vecchia foto! Sei su una spiaggia. Dov’era?',
        pt: 'Olhe, uma foto antiga! Você está em uma praia. Onde foi?',
        ko: '봐요, 오래된 사진이에요! 바닷가에 서 있네요. 어디였어요?',
      },
      learner: {
        en: 'That was on an island, ten years ago.',
        es: 'Fue en una isla, hace diez años.',
        fr: 'C’était sur une île, il y a dix ans.',
        de: 'Das war auf einer Insel, vor zehn Jahren.',
        it: 'Era su un’isola, dieci anni fa.',
        pt: 'Foi em uma ilha, há dez anos.',
        ko: '십 년 전에 어떤 섬이었어요.',
      },
    },
    {
      tutor: {
        en: 'An island, how lovely! Who is the person beside you?',
        es: 'Una isla, ¡qué bonito! ¿Quién es la persona a tu lado?',
        fr: 'Une île, que c’est beau ! Qui est la personne à côté de toi ?',
        de: 'Eine Insel, wie schön! Wer ist das neben dir?',
        it: 'Un’isola, che bello! Chi è la persona accanto a te?',
        pt: 'Uma ilha, que lindo! Quem é a pessoa ao seu lado?',
        ko: '섬이라니, 멋져요! 옆에 있는 사람은 누구예요?',
      },
      learner: {
        en: 'That is my sister. She was afraid of the fish.',
        es: 'Es mi hermana. Tenía miedo de los peces.',
        fr: 'C’est ma sœur. Elle avait peur des poissons.',
        de: 'Das ist meine Schwester. Sie hatte Angst vor den Fischen.',
        it: 'È mia sorella. Aveva paura dei pesci.',
        pt: 'É a minha irmã. Ela tinha medo dos peixes.',
        ko: '제 여동생이에요. 물고기를 무서워했어요.',
      },
    },
    {
      tutor: {
        en: 'I understand her, they look so serious. How did you feel there?',
        es: 'La entiendo, los peces son muy serios. ¿Cómo te sentías allí?',
        fr: 'Je la comprends, ils ont l’air si sérieux. Comment te sentais-tu là-bas ?',
        de: 'Das verstehe ich, Fische schauen so ernst. Wie hast du dich dort gefühlt?',
        it: 'La capisco, hanno un’aria così seria. Come ti sentivi lì?',
        pt: 'Eu a entendo, eles parecem tão sérios. Como você se sentia lá?',
        ko: '이해해요, 물고기는 너무 진지해 보여요. 거기서 기분이 어땠어요?',
      },
      learner: {
        en: 'I was free and very happy.',
        es: 'Me sentía libre y muy feliz.',
        fr: 'Je me sentais libre et très heureux.',
        de: 'Ich war frei und sehr glücklich.',
        it: 'Ero libero e molto felice.',
        pt: 'Eu me sentia livre e muito feliz.',
        ko: '자유롭고 아주 행복했어요.',
      },
    },
    {
      tutor: {
        en: 'One can see it in the photo, and hear it in your voice. Thank you for telling me!',
        es: 'Se ve en la foto y se oye en tu voz. ¡Gracias por contármelo!',
        fr: 'Ça se voit sur la photo et ça s’entend dans ta voix. Merci de me l’avoir raconté !',
        de: 'Man sieht es auf dem Foto und hört es in deiner Stimme. Danke fürs Erzählen!',
        it: 'Si vede nella foto e si sente nella tua voce. Grazie di avermelo raccontato!',
        pt: 'Dá para ver na foto e ouvir na sua voz. Obrigado por me contar!',
        ko: '사진에서도 보이고 목소리에서도 들려요. 이야기해 줘서 고마워요!',
      },
      learner: {
        en: 'I would like to go there again.',
        es: 'Me gustaría volver.',
        fr: 'J’aimerais y retourner.',
        de: 'Ich möchte wieder dorthin fahren.',
        it: 'Mi piacerebbe tornarci.',
        pt: 'Gostaria de voltar lá.',
        ko: '다시 가고 싶어요.',
      },
    },
  ],
}
