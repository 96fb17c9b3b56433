/*
 * Introduces a character called Brimo, who greets someone new and asks how they are, where they
 * live and what they enjoy. The pattern gathers texts about greetings and getting acquainted, and
 * the exchanges reach `line` as four objects with seven languages each. Brimo's words come before
 * " | " and the other person's after it. The closing prompt returns to an earlier answer, so the
 * last two exchanges depend on each other.
 */
import { line, type Scene } from '../script.ts'

/**
 * "introduc" is cut short so that "introduce", "introducing" and "introduction" all match.
 * "meeting people" must appear as a phrase, so a text that only says "meeting" is not drawn in by
 * it. The last prompt asks for a cooked meal, which works only because the third reply names
 * cooking as a hobby. The name needs care in Korean: the first reply asks 브리모는요? instead of using
 * a pronoun for "you", so there it stands on both sides of " | ", and renaming the character means
 * changing both.
 */
export const meeting: Scene = {
  fits: /introduc|hello|greet|your name|in common|meeting people|party|date|conversation|\bchat|small talk/i,
  lines: [
    line({
      en: 'Hello! I am Brimo, and I love meeting new people. How are you today? | I am very well, thank you. And you?',
      es: '¡Hola! Soy Brimo y me encanta conocer gente nueva. ¿Cómo estás hoy? | Estoy muy bien, gracias. ¿Y tú?',
      fr: 'Bonjour ! Je suis Brimo et j’adore rencontrer de nouvelles personnes. Comment vas-tu aujourd’hui ? | Je vais très bien, merci. Et toi ?',
      de: 'Hallo! Ich bin Brimo und lerne gern neue Leute kennen. Wie geht es dir heute? | Mir geht es sehr gut, danke. Und dir?',
      it: 'Ciao! Sono Brimo e adoro conoscere persone nuove. Come stai oggi? | Sto molto bene, grazie. E tu?',
      pt: 'Olá! Eu sou o Brimo e adoro conhecer pessoas novas. Como você está hoje? | Estou muito bem, obrigado. E você?',
      ko: '안녕하세요! 저는 브리모인데, 새로운 사람을 만나는 것을 좋아해요. 오늘 기분이 어때요? | 아주 좋아요, 감사합니다. 브리모는요?',
    }),
    line({
      en: 'I am great, because I am talking with you! Where do you live? | I live in a small city.',
      es: '¡Genial, porque hablo contigo! ¿Dónde vives? | Vivo en una ciudad pequeña.',
      fr: 'Très bien, parce que je parle avec toi ! Où habites-tu ? | J’habite dans une petite ville.',
      de: 'Prima, denn ich spreche mit dir! Wo wohnst du? | Ich wohne in einer kleinen Stadt.',
      it: 'Benissimo, perché parlo con te! Dove abiti? | Abito in una piccola città.',
      pt: 'Ótimo, porque estou falando com você! Onde você mora? | Moro em uma cidade pequena.',
      ko: '당신과 이야기해서 정말 좋아요! 어디에 살아요? | 작은 도시에 살아요.',
    }),
    line({
      en: 'That sounds cosy. What do you like to do at the weekend? | I like to read and to cook.',
      es: 'Qué agradable. ¿Qué te gusta hacer el fin de semana? | Me gusta leer y cocinar.',
      fr: 'Ça a l’air agréable. Qu’est-ce que tu aimes faire le week-end ? | J’aime lire et cuisiner.',
      de: 'Das klingt gemütlich. Was machst du gern am Wochenende? | Ich lese und koche gern.',
      it: 'Che bello. Che cosa ti piace fare nel fine settimana? | Mi piace leggere e cucinare.',
      pt: 'Que agradável. O que você gosta de fazer no fim de semana? | Gosto de ler e de cozinhar.',
      ko: '아늑하겠네요. 주말에는 무엇을 하는 것을 좋아해요? | 책 읽기와 요리를 좋아해요.',
    }),
    line({
      en: 'Then you must cook for me one day! Now I know you a little. It was lovely to meet you. | Nice to meet you too!',
      es: '¡Entonces un día cocinas para mí! Ya te conozco un poco. Ha sido un placer. | ¡Igualmente!',
      fr: 'Alors un jour, tu cuisineras pour moi ! Maintenant je te connais un peu. J’ai été ravi de te rencontrer. | Moi aussi !',
      de: 'Dann koch doch mal für mich! Jetzt kenne ich dich ein bisschen. Schön, dich zu treffen. | Ganz meinerseits!',
      it: 'Allora un giorno cucini per me! Adesso ti conosco un po’. È stato un piacere. | Piacere mio!',
      pt: 'Então um dia você cozinha para mim! Agora já conheço você um pouco. Foi um prazer. | O prazer foi meu!',
      ko: '그럼 언젠가 저에게 요리해 주세요! 이제 당신을 조금 알아요. 만나서 반가웠어요. | 저도 반가웠어요!',
    }),
  ],
}
