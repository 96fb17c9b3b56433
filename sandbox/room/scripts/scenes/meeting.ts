import type { Scene } from '../script.ts'

export const meeting: Scene = {
  fits: /introduc|hello|greet|your name|in common|meeting people|party|date|conversation|\bchat|small talk/i,
  lines: [
    {
      tutor: {
        en: 'Hello! I am Brimo, and I love meeting new people. How are you today?',
        es: '¡Hola! Soy Brimo y me encanta conocer gente nueva. ¿Cómo estás hoy?',
        fr: 'Bonjour ! Je suis Brimo et j’adore rencontrer de nouvelles personnes. Comment vas-tu aujourd’hui ?',
        de: 'Hallo! Ich bin Brimo und lerne gern neue Leute kennen. Wie geht es dir heute?',
        it: 'Ciao! Sono Brimo e adoro conoscere persone nuove. Come stai oggi?',
        pt: 'Olá! Eu sou o Brimo e adoro conhecer pessoas novas. Como você está hoje?',
        ko: '안녕하세요! 저는 브리모인데, 새로운 사람을 만나는 것을 좋아해요. 오늘 기분이 어때요?',
      },
      learner: {
        en: 'I am very well, thank you. And you?',
        es: 'Estoy muy bien, gracias. ¿Y tú?',
        fr: 'Je vais très bien, merci. Et toi ?',
        de: 'Mir geht es sehr gut, danke. Und dir?',
        it: 'Sto molto bene, grazie. E tu?',
        pt: 'Estou muito bem, obrigado. E você?',
        ko: '아주 좋아요, 감사합니다. 브리모는요?',
      },
    },
    {
      tutor: {
        en: 'I am great, because I am talking with you! Where do you live?',
        es: '¡Genial, porque hablo contigo! ¿Dónde vives?',
        fr: 'Très bien, parce que je parle avec toi ! Où habites-tu ?',
        de: 'Prima, denn ich spreche mit dir! Wo wohnst du?',
        it: 'Benissimo, perché parlo con te! Dove abiti?',
        pt: 'Ótimo, porque estou falando com você! Onde você mora?',
        ko: '당신과 이야기해서 정말 좋아요! 어디에 살아요?',
      },
      learner: {
        en: 'I live in a small city.',
        es: 'Vivo en una ciudad pequeña.',
        fr: 'J’habite dans une petite ville.',
        de: 'Ich wohne in einer kleinen Stadt.',
        it: 'Abito in una piccola città.',
        pt: 'Moro em uma cidade pequena.',
        ko: '작은 도시에 살아요.',
      },
    },
    {
      tutor: {
        en: 'That sounds cosy. What do you like to do at the weekend?',
        es: 'Qué agradable. ¿Qué te gusta hacer el fin de semana?',
        fr: 'Ça a l’air agréable. Qu’est-ce que tu aimes faire le week-end ?',
        de: 'Das klingt gemütlich. Was machst du gern am Wochenende?',
        it: 'Che bello. Che cosa ti piace fare nel fine settimana?',
        pt: 'Que agradável. O que você gosta de fazer no fim de semana?',
        ko: '아늑하겠네요. 주말에는 무엇을 하는 것을 좋아해요?',
      },
      learner: {
        en: 'I like to read and to cook.',
        es: 'Me gusta leer y cocinar.',
        fr: 'J’aime lire et cuisiner.',
        de: 'Ich lese und koche gern.',
        it: 'Mi piace leggere e cucinare.',
        pt: 'Gosto de ler e de cozinhar.',
        ko: '책 읽기와 요리를 좋아해요.',
      },
    },
    {
      tutor: {
        en: 'Then you must cook for me one day! Now I know you a little. It was lovely to meet you.',
        es: '¡Entonces un día cocinas para mí! Ya te conozco un poco. Ha sido un placer.',
        fr: 'Alors un jour, tu cuisineras pour moi ! Maintenant je te connais un peu. J’ai été ravi de te rencontrer.',
        de: 'Dann koch doch mal für mich! Jetzt kenne ich dich ein bisschen. Schön, dich zu treffen.',
        it: 'Allora un giorno cucini per me! Adesso ti conosco un po’. È stato un piacere.',
        pt: 'Então um dia você cozinha para mim! Agora já conheço você um pouco. Foi um prazer.',
        ko: '그럼 언젠가 저에게 요리해 주세요! 이제 당신을 조금 알아요. 만나서 반가웠어요.',
      },
      learner: {
        en: 'Nice to meet you too!',
        es: '¡Igualmente!',
        fr: 'Moi aussi !',
        de: 'Ganz meinerseits!',
        it: 'Piacere mio!',
        pt: 'O prazer foi meu!',
        ko: '저도 반가웠어요!',
      },
    },
  ],
}
