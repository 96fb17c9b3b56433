import type { Line } from '../script.ts'

export const ASK_GOALS: Line = {
  tutor: {
    en: 'Let us look at your goals together. What would you like to do in your new language?',
    es: 'Vamos a ver tus objetivos. ¿Qué te gustaría hacer en tu nuevo idioma?',
    fr: 'Regardons ensemble tes objectifs. Qu’aimerais-tu faire dans ta nouvelle langue ?',
    de: 'Sehen wir uns deine Ziele an. Was möchtest du in deiner neuen Sprache machen?',
    it: 'Guardiamo insieme i tuoi obiettivi. Che cosa vorresti fare nella tua nuova lingua?',
    pt: 'Vamos ver os seus objetivos. O que você gostaria de fazer no seu novo idioma?',
    ko: '목표를 같이 볼까요? 새 언어로 무엇을 하고 싶어요?',
  },
  learner: {
    en: 'I would like to talk with people when I travel.',
    es: 'Me gustaría hablar con la gente cuando viajo.',
    fr: 'J’aimerais parler avec les gens quand je voyage.',
    de: 'Ich möchte auf Reisen mit Menschen sprechen.',
    it: 'Vorrei parlare con la gente quando viaggio.',
    pt: 'Gostaria de falar com as pessoas quando viajo.',
    ko: '여행할 때 사람들과 이야기하고 싶어요.',
  },
}

export const ASK_CHANGE: Line = {
  tutor: {
    en: 'Hi! Your plan can change with you. What would you like to be different?',
    es: '¡Hola! Tu plan puede cambiar contigo. ¿Qué te gustaría cambiar?',
    fr: 'Salut ! Ton programme peut changer avec toi. Qu’aimerais-tu changer ?',
    de: 'Hallo! Dein Plan kann sich mit dir ändern. Was soll anders werden?',
    it: 'Ciao! Il tuo piano può cambiare con te. Che cosa vorresti cambiare?',
    pt: 'Oi! O seu plano pode mudar com você. O que você gostaria de mudar?',
    ko: '안녕하세요! 계획은 바꿀 수 있어요. 무엇을 바꾸고 싶어요?',
  },
  learner: {
    en: 'I would like new goals.',
    es: 'Me gustaría tener nuevos objetivos.',
    fr: 'J’aimerais avoir de nouveaux objectifs.',
    de: 'Ich möchte neue Ziele.',
    it: 'Vorrei nuovi obiettivi.',
    pt: 'Gostaria de ter novos objetivos.',
    ko: '새로운 목표를 원해요.',
  },
}

export const SHOW_GOALS: Line = {
  tutor: {
    en: 'What a good reason to learn! I have written down new goals for you. Have a look.',
    es: '¡Qué buena razón para aprender! He escrito objetivos nuevos para ti. Míralos.',
    fr: 'Quelle bonne raison d’apprendre ! J’ai noté de nouveaux objectifs pour toi. Regarde.',
    de: 'Ein guter Grund zu lernen! Ich habe neue Ziele für dich aufgeschrieben. Schau mal.',
    it: 'Che bel motivo per imparare! Ho scritto nuovi obiettivi per te. Guarda.',
    pt: 'Que bom motivo para aprender! Escrevi novos objetivos para você. Dê uma olhada.',
    ko: '배우기 좋은 이유네요! 새 목표를 적었어요. 한번 보세요.',
  },
  learner: {
    en: 'Thank you, they look good.',
    es: 'Gracias, tienen buena pinta.',
    fr: 'Merci, ils ont l’air bien.',
    de: 'Danke, die sehen gut aus.',
    it: 'Grazie, sembrano buoni.',
    pt: 'Obrigado, parecem bons.',
    ko: '고마워요, 좋아 보여요.',
  },
}

export const SHOW_LEVEL: Line = {
  tutor: {
    en: 'You speak well! I think another level fits you better now. Have a look.',
    es: '¡Hablas bien! Creo que ahora te va mejor otro nivel. Míralo.',
    fr: 'Tu parles bien ! Je crois qu’un autre niveau te convient mieux maintenant. Regarde.',
    de: 'Du sprichst gut! Ich glaube, ein anderes Niveau passt jetzt besser. Schau mal.',
    it: 'Parli bene! Credo che adesso un altro livello sia più adatto a te. Guarda.',
    pt: 'Você fala bem! Acho que agora outro nível combina mais com você. Dê uma olhada.',
    ko: '잘하네요! 이제 다른 레벨이 더 맞을 것 같아요. 한번 보세요.',
  },
  learner: {
    en: 'Thank you, let me see.',
    es: 'Gracias, a ver.',
    fr: 'Merci, voyons voir.',
    de: 'Danke, lass mal sehen.',
    it: 'Grazie, vediamo.',
    pt: 'Obrigado, deixe-me ver.',
    ko: '고마워요, 볼게요.',
  },
}

export const KEEP_PLAN: Line = {
  tutor: {
    en: 'Then everything stays as it is. Is there something else you would like to change?',
    es: 'Entonces todo se queda como está. ¿Hay otra cosa que quieras cambiar?',
    fr: 'Alors tout reste comme avant. Y a-t-il autre chose que tu aimerais changer ?',
    de: 'Dann bleibt alles, wie es ist. Möchtest du noch etwas anderes ändern?',
    it: 'Allora resta tutto com’è. C’è qualcos’altro che vorresti cambiare?',
    pt: 'Então tudo fica como está. Há outra coisa que você gostaria de mudar?',
    ko: '그럼 그대로 둘게요. 다른 것을 바꾸고 싶어요?',
  },
  learner: {
    en: 'Yes, I would like other goals.',
    es: 'Sí, quiero otros objetivos.',
    fr: 'Oui, j’aimerais d’autres objectifs.',
    de: 'Ja, ich möchte andere Ziele.',
    it: 'Sì, vorrei altri obiettivi.',
    pt: 'Sim, gostaria de outros objetivos.',
    ko: '네, 다른 목표를 원해요.',
  },
}
