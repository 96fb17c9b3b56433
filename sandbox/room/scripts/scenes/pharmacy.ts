/*
 * Builds a four-step dialogue at a pharmacy, in seven languages, as one constant that is filled
 * when the module loads. Each `line` call takes a whole exchange per language and cuts it at " |
 * ": the tutor's words go before it, the learner's scripted answer after it. The pattern in `fits`
 * says which texts the dialogue suits, and the array order is the order of the conversation.
 */
import { line, type Scene } from '../script.ts'

/**
 * The word boundaries in `fits` keep short words from matching inside longer ones: "ill" and
 * "illness" fit but "will" and "bill" do not, "sickness" fits but "homesick" does not, and
 * `hospital\b` leaves out "hospitality". `medic` is left open so that "medicine" and "medical"
 * both fit. The lines depend on each other: the second asks how long "it" has hurt, which needs
 * the sore throat from the first answer, and "Drink it" in the last line means the tea offered in
 * the third.
 */
export const pharmacy: Scene = {
  fits: /pharmac|doctor|unwell|hurts|cough|health\b|medic|hospital\b|\bsick|\bill(ness)?\b/i,
  lines: [
    line({
      en: 'Good morning! You sound a little hoarse. What is wrong? | My throat hurts.',
      es: '¡Buenos días! Tienes la voz un poco ronca. ¿Qué te pasa? | Me duele la garganta.',
      fr: 'Bonjour ! Votre voix est un peu enrouée. Qu’est-ce qui ne va pas ? | J’ai mal à la gorge.',
      de: 'Guten Morgen! Du klingst etwas heiser. Was fehlt dir? | Ich habe Halsschmerzen.',
      it: 'Buongiorno! Hai la voce un po’ roca. Che cosa ti senti? | Mi fa male la gola.',
      pt: 'Bom dia! Sua voz está um pouco rouca. O que você tem? | Estou com dor de garganta.',
      ko: '안녕하세요! 목소리가 조금 쉬었네요. 어디가 아파요? | 목이 아파요.',
    }),
    line({
      en: 'Poor you. Since when has it hurt? | Since yesterday evening.',
      es: 'Pobre. ¿Desde cuándo te duele? | Desde ayer por la noche.',
      fr: 'Oh, mon pauvre. Depuis quand avez-vous mal ? | Depuis hier soir.',
      de: 'Du Armer. Seit wann tut es weh? | Seit gestern Abend.',
      it: 'Poverino. Da quando ti fa male? | Da ieri sera.',
      pt: 'Coitado. Desde quando dói? | Desde ontem à noite.',
      ko: '저런. 언제부터 아파요? | 어제저녁부터요.',
    }),
    line({
      en: 'Then this tea with honey will help. Do you have a fever as well? | No, I do not have a fever.',
      es: 'Entonces este té con miel te va a ayudar. ¿También tienes fiebre? | No, no tengo fiebre.',
      fr: 'Alors cette tisane au miel va vous aider. Avez-vous aussi de la fièvre ? | Non, je n’ai pas de fièvre.',
      de: 'Dann hilft dieser Tee mit Honig. Hast du auch Fieber? | Nein, ich habe kein Fieber.',
      it: 'Allora questa tisana al miele ti aiuterà. Hai anche la febbre? | No, non ho la febbre.',
      pt: 'Então este chá com mel vai ajudar. Você também tem febre? | Não, não tenho febre.',
      ko: '그럼 이 꿀차가 도움이 될 거예요. 열도 있어요? | 아니요, 열은 없어요.',
    }),
    line({
      en: 'Good. Drink it three times a day and whisper like a spy. Get well soon! | Thank you, I feel better already.',
      es: 'Muy bien. Bébelo tres veces al día y habla bajito, como un espía. ¡Que te mejores! | Gracias, ya me siento mejor.',
      fr: 'Bien. Buvez-en trois fois par jour et chuchotez comme un espion. Bon rétablissement ! | Merci, je me sens déjà mieux.',
      de: 'Gut. Trink ihn dreimal am Tag und flüstere wie ein Spion. Gute Besserung! | Danke, es geht mir schon besser.',
      it: 'Bene. Bevila tre volte al giorno e sussurra come una spia. Guarisci presto! | Grazie, mi sento già meglio.',
      pt: 'Ótimo. Beba três vezes ao dia e sussurre como um espião. Melhoras! | Obrigado, já me sinto melhor.',
      ko: '다행이에요. 하루에 세 번 마시고 스파이처럼 속삭이세요. 빨리 나으세요! | 고마워요, 벌써 나은 것 같아요.',
    }),
  ],
}
