import type { Scene } from '../script.ts'

export const home: Scene = {
  fits: /(^|your |my |at )home\b|\bhouse|apartment|\brooms\b|(^|my |bed)room\b|flat|furniture/i,
  lines: [
    {
      tutor: {
        en: 'Hi! I hear you have a new flat. Tell me, what is it like?',
        es: '¡Hola! Me han dicho que tienes un piso nuevo. Cuéntame, ¿cómo es?',
        fr: 'Salut ! Il paraît que tu as un nouvel appartement. Raconte, il est comment ?',
        de: 'Hallo! Du hast eine neue Wohnung, höre ich. Erzähl mal, wie ist sie?',
        it: 'Ciao! Ho sentito che hai una casa nuova. Racconta, com’è?',
        pt: 'Oi! Soube que você tem um apartamento novo. Conte, como ele é?',
        ko: '안녕하세요! 새 집이 생겼다면서요? 어떤 집이에요?',
      },
      learner: {
        en: 'It is small, but very bright.',
        es: 'Es pequeño, pero muy luminoso.',
        fr: 'Il est petit, mais très clair.',
        de: 'Sie ist klein, aber sehr hell.',
        it: 'È piccola, ma molto luminosa.',
        pt: 'É pequeno, mas muito claro.',
        ko: '작지만 아주 밝아요.',
      },
    },
    {
      tutor: {
        en: 'Bright is good. How many rooms are there?',
        es: 'Luminoso está muy bien. ¿Cuántas habitaciones hay?',
        fr: 'Clair, c’est bien. Il y a combien de pièces ?',
        de: 'Hell ist gut. Wie viele Zimmer gibt es?',
        it: 'Luminosa va benissimo. Quante stanze ci sono?',
        pt: 'Claro é bom. Quantos cômodos tem?',
        ko: '밝은 집이 좋지요. 방이 몇 개 있어요?',
      },
      learner: {
        en: 'There are two rooms and a kitchen.',
        es: 'Hay dos habitaciones y una cocina.',
        fr: 'Il y a deux pièces et une cuisine.',
        de: 'Es gibt zwei Zimmer und eine Küche.',
        it: 'Ci sono due stanze e una cucina.',
        pt: 'Tem dois quartos e uma cozinha.',
        ko: '방 두 개와 부엌이 있어요.',
      },
    },
    {
      tutor: {
        en: 'Very nice! And where is the most important thing, the sofa?',
        es: '¡Qué bien! ¿Y dónde está lo más importante, el sofá?',
        fr: 'Très bien ! Et où est le plus important, le canapé ?',
        de: 'Sehr schön! Und wo steht das Wichtigste, das Sofa?',
        it: 'Che bello! E dov’è la cosa più importante, il divano?',
        pt: 'Que bom! E onde está o mais importante, o sofá?',
        ko: '좋네요! 그럼 가장 중요한 소파는 어디에 있어요?',
      },
      learner: {
        en: 'The sofa is next to the window.',
        es: 'El sofá está al lado de la ventana.',
        fr: 'Le canapé est à côté de la fenêtre.',
        de: 'Das Sofa steht neben dem Fenster.',
        it: 'Il divano è accanto alla finestra.',
        pt: 'O sofá está ao lado da janela.',
        ko: '소파는 창문 옆에 있어요.',
      },
    },
    {
      tutor: {
        en: 'Now I can see it all before me. I will come on Sunday, and bring a cake!',
        es: 'Ya me lo imagino todo. ¡El domingo voy a verte y llevo un pastel!',
        fr: 'Maintenant, je vois tout devant moi. Je viens dimanche, avec un gâteau !',
        de: 'Jetzt sehe ich alles vor mir. Ich komme am Sonntag und bringe Kuchen mit!',
        it: 'Adesso me la immagino tutta. Vengo domenica, e porto una torta!',
        pt: 'Agora consigo imaginar tudo. No domingo eu vou aí e levo um bolo!',
        ko: '이제 다 상상이 돼요. 일요일에 케이크를 가지고 갈게요!',
      },
      learner: {
        en: 'With pleasure, my door is open!',
        es: '¡Con mucho gusto, mi puerta está abierta!',
        fr: 'Avec plaisir, ma porte est ouverte !',
        de: 'Sehr gern, meine Tür ist offen!',
        it: 'Con piacere, la mia porta è aperta!',
        pt: 'Com prazer, minha porta está aberta!',
        ko: '좋아요, 언제든지 오세요!',
      },
    },
  ],
}
