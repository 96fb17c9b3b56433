import type { Scene } from '../script.ts'

export const pharmacy: Scene = {
  fits: /pharmac|doctor|unwell|hurts|cough|health\b|medic|hospital\b|\bsick|\bill(ness)?\b/i,
  lines: [
    {
      tutor: {
        en: 'Good morning! You sound a little hoarse. What is wrong?',
        es: '¡Buenos días! Tienes la voz un poco ronca. ¿Qué te pasa?',
        fr: 'Bonjour ! Votre voix est un peu enrouée. Qu’est-ce qui ne va pas ?',
        de: 'Guten Morgen! Du klingst etwas heiser. Was fehlt dir?',
        it: 'Buongiorno! Hai la voce un po’ roca. Che cosa ti senti?',
        pt: 'Bom dia! Sua voz está um pouco rouca. O que você tem?',
        ko: '안녕하세요! 목소리가 조금 쉬었네요. 어디가 아파요?',
      },
      learner: {
        en: 'My throat hurts.',
        es: 'Me duele la garganta.',
        fr: 'J’ai mal à la gorge.',
        de: 'Ich habe Halsschmerzen.',
        it: 'Mi fa male la gola.',
        pt: 'Estou com dor de garganta.',
        ko: '목이 아파요.',
      },
    },
    {
      tutor: {
        en: 'Poor you. Since when has it hurt?',
        es: 'Pobre. ¿Desde cuándo te duele?',
        fr: 'Oh, mon pauvre. Depuis quand avez-vous mal ?',
        de: 'Du Armer. Seit wann tut es weh?',
        it: 'Poverino. Da quando ti fa male?',
        pt: 'Coitado. Desde quando dói?',
        ko: '저런. 언제부터 아파요?',
      },
      learner: {
        en: 'Since yesterday evening.',
        es: 'Desde ayer por la noche.',
        fr: 'Depuis hier soir.',
        de: 'Seit gestern Abend.',
        it: 'Da ieri sera.',
        pt: 'Desde ontem à noite.',
        ko: '어제저녁부터요.',
      },
    },
    {
      tutor: {
        en: 'Then this tea with honey will help. Do you have a fever as well?',
        es: 'Entonces este té con miel te va a ayudar. ¿También tienes fiebre?',
        fr: 'Alors cette tisane au miel va vous aider. Avez-vous aussi de la fièvre ?',
        de: 'Dann hilft dieser Tee mit Honig. Hast du auch Fieber?',
        it: 'Allora questa tisana al miele ti aiuterà. Hai anche la febbre?',
        pt: 'Então este chá com mel vai ajudar. Você também tem febre?',
        ko: '그럼 이 꿀차가 도움이 될 거예요. 열도 있어요?',
      },
      learner: {
        en: 'No, I do not have a fever.',
        es: 'No, no tengo fiebre.',
        fr: 'Non, je n’ai pas de fièvre.',
        de: 'Nein, ich habe kein Fieber.',
        it: 'No, non ho la febbre.',
        pt: 'Não, não tenho febre.',
        ko: '아니요, 열은 없어요.',
      },
    },
    {
      tutor: {
        en: 'Good. Drink it three times a day and whisper like a spy. Get well soon!',
        es: 'Muy bien. Bébelo tres veces al día y habla bajito, como un espía. ¡Que te mejores!',
        fr: 'Bien. Buvez-en trois fois par jour et chuchotez comme un espion. Bon rétablissement !',
        de: 'Gut. Trink ihn dreimal am Tag und flüstere wie ein Spion. Gute Besserung!',
        it: 'Bene. Bevila tre volte al giorno e sussurra come una spia. Guarisci presto!',
        pt: 'Ótimo. Beba três vezes ao dia e sussurre como um espião. Melhoras!',
        ko: '다행이에요. 하루에 세 번 마시고 스파이처럼 속삭이세요. 빨리 나으세요!',
      },
      learner: {
        en: 'Thank you, I feel better already.',
        es: 'Gracias, ya me siento mejor.',
        fr: 'Merci, je me sens déjà mieux.',
        de: 'Danke, es geht mir schon besser.',
        it: 'Grazie, mi sento già meglio.',
        pt: 'Obrigado, já me sinto melhor.',
        ko: '고마워요, 벌써 나은 것 같아요.',
      },
    },
  ],
}
