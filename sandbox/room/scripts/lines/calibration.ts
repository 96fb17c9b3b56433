import { line } from '../script.ts'

export const ASK_GOALS = line({
  en: 'Let us look at your goals together. What would you like to do in your new language? | I would like to talk with people when I travel.',
  es: 'Vamos a ver tus objetivos. ¿Qué te gustaría hacer en tu nuevo idioma? | Me gustaría hablar con la gente cuando viajo.',
  fr: 'Regardons ensemble tes objectifs. Qu’aimerais-tu faire dans ta nouvelle langue ? | J’aimerais parler avec les gens quand je voyage.',
  de: 'Sehen wir uns deine Ziele an. Was möchtest du in deiner neuen Sprache machen? | Ich möchte auf Reisen mit Menschen sprechen.',
  it: 'Guardiamo insieme i tuoi obiettivi. Che cosa vorresti fare nella tua nuova lingua? | Vorrei parlare con la gente quando viaggio.',
  pt: 'Vamos ver os seus objetivos. O que você gostaria de fazer no seu novo idioma? | Gostaria de falar com as pessoas quando viajo.',
  ko: '목표를 같이 볼까요? 새 언어로 무엇을 하고 싶어요? | 여행할 때 사람들과 이야기하고 싶어요.',
})

export const ASK_CHANGE = line({
  en: 'Hi! Your plan can change with you. What would you like to be different? | I would like new goals.',
  es: '¡Hola! Tu plan puede cambiar contigo. ¿Qué te gustaría cambiar? | Me gustaría tener nuevos objetivos.',
  fr: 'Salut ! Ton programme peut changer avec toi. Qu’aimerais-tu changer ? | J’aimerais avoir de nouveaux objectifs.',
  de: 'Hallo! Dein Plan kann sich mit dir ändern. Was soll anders werden? | Ich möchte neue Ziele.',
  it: 'Ciao! Il tuo piano può cambiare con te. Che cosa vorresti cambiare? | Vorrei nuovi obiettivi.',
  pt: 'Oi! O seu plano pode mudar com você. O que você gostaria de mudar? | Gostaria de ter novos objetivos.',
  ko: '안녕하세요! 계획은 바꿀 수 있어요. 무엇을 바꾸고 싶어요? | 새로운 목표를 원해요.',
})

export const SHOW_GOALS = line({
  en: 'What a good reason to learn! I have written down new goals for you. Have a look. | Thank you, they look good.',
  es: '¡Qué buena razón para aprender! He escrito objetivos nuevos para ti. Míralos. | Gracias, tienen buena pinta.',
  fr: 'Quelle bonne raison d’apprendre ! J’ai noté de nouveaux objectifs pour toi. Regarde. | Merci, ils ont l’air bien.',
  de: 'Ein guter Grund zu lernen! Ich habe neue Ziele für dich aufgeschrieben. Schau mal. | Danke, die sehen gut aus.',
  it: 'Che bel motivo per imparare! Ho scritto nuovi obiettivi per te. Guarda. | Grazie, sembrano buoni.',
  pt: 'Que bom motivo para aprender! Escrevi novos objetivos para você. Dê uma olhada. | Obrigado, parecem bons.',
  ko: '배우기 좋은 이유네요! 새 목표를 적었어요. 한번 보세요. | 고마워요, 좋아 보여요.',
})

export const SHOW_LEVEL = line({
  en: 'You speak well! I think another level fits you better now. Have a look. | Thank you, let me see.',
  es: '¡Hablas bien! Creo que ahora te va mejor otro nivel. Míralo. | Gracias, a ver.',
  fr: 'Tu parles bien ! Je crois qu’un autre niveau te convient mieux maintenant. Regarde. | Merci, voyons voir.',
  de: 'Du sprichst gut! Ich glaube, ein anderes Niveau passt jetzt besser. Schau mal. | Danke, lass mal sehen.',
  it: 'Parli bene! Credo che adesso un altro livello sia più adatto a te. Guarda. | Grazie, vediamo.',
  pt: 'Você fala bem! Acho que agora outro nível combina mais com você. Dê uma olhada. | Obrigado, deixe-me ver.',
  ko: '잘하네요! 이제 다른 레벨이 더 맞을 것 같아요. 한번 보세요. | 고마워요, 볼게요.',
})

export const KEEP_PLAN = line({
  en: 'Then everything stays as it is. Is there something else you would like to change? | Yes, I would like other goals.',
  es: 'Entonces todo se queda como está. ¿Hay otra cosa que quieras cambiar? | Sí, quiero otros objetivos.',
  fr: 'Alors tout reste comme avant. Y a-t-il autre chose que tu aimerais changer ? | Oui, j’aimerais d’autres objectifs.',
  de: 'Dann bleibt alles, wie es ist. Möchtest du noch etwas anderes ändern? | Ja, ich möchte andere Ziele.',
  it: 'Allora resta tutto com’è. C’è qualcos’altro che vorresti cambiare? | Sì, vorrei altri obiettivi.',
  pt: 'Então tudo fica como está. Há outra coisa que você gostaria de mudar? | Sim, gostaria de outros objetivos.',
  ko: '그럼 그대로 둘게요. 다른 것을 바꾸고 싶어요? | 네, 다른 목표를 원해요.',
})
