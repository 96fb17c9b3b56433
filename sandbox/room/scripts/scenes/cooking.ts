/*
 * Holds a cooking dialogue in which two people make pasta, from choosing the dish to calling
 * everyone to the table. The pattern in `fits` says which texts the scene suits, and `lines`
 * carries four exchanges in playing order, each given to `line` in seven languages. Inside a
 * string the cook's prompt stands before " | " and the helper's answer after it. Later prompts
 * lean on earlier answers, so an exchange can't be moved or dropped alone.
 */
import { line, type Scene } from '../script.ts'

/**
 * "cook" is a plain substring, so "cooking", "cooked" and "cookbook" all match; the film scene's
 * pattern wants "book" as a separate word and leaves "cookbook" alone. The third prompt hands over
 * what the second reply asked for, a knife and two onions, with a plural pronoun: "Here they are",
 * "Les voici", "Eccoli". Asking for a single item instead would mean rewording those prompts too.
 * The last prompt praises the reply's speaker for the meal, so it has to stay at the end.
 */
export const cooking: Scene = {
  fits: /cook|dinner|kitchen|recipe/i,
  lines: [
    line({
      en: 'Welcome to my kitchen! Everyone is hungry. What shall we cook? | Let’s make pasta with tomatoes.',
      es: '¡Bienvenido a mi cocina! Todos tienen hambre. ¿Qué cocinamos? | Hagamos pasta con tomate.',
      fr: 'Bienvenue dans ma cuisine ! Tout le monde a faim. Qu’est-ce qu’on cuisine ? | Faisons des pâtes aux tomates.',
      de: 'Willkommen in meiner Küche! Alle haben Hunger. Was kochen wir? | Machen wir Nudeln mit Tomaten.',
      it: 'Benvenuto nella mia cucina! Hanno tutti fame. Che cosa cuciniamo? | Facciamo la pasta al pomodoro.',
      pt: 'Bem-vindo à minha cozinha! Todos estão com fome. O que vamos cozinhar? | Vamos fazer macarrão com tomate.',
      ko: '제 부엌에 잘 왔어요! 모두 배가 고파요. 무엇을 요리할까요? | 토마토 파스타를 만들어요.',
    }),
    line({
      en: 'Perfect. I boil the water, and you cut something. What do you need? | I need a knife and two onions.',
      es: 'Perfecto. Yo hiervo el agua y tú cortas algo. ¿Qué necesitas? | Necesito un cuchillo y dos cebollas.',
      fr: 'Parfait. Je fais bouillir l’eau, et toi, tu coupes. De quoi as-tu besoin ? | J’ai besoin d’un couteau et de deux oignons.',
      de: 'Perfekt. Ich koche das Wasser, und du schneidest. Was brauchst du? | Ich brauche ein Messer und zwei Zwiebeln.',
      it: 'Perfetto. Io faccio bollire l’acqua e tu tagli. Di che cosa hai bisogno? | Ho bisogno di un coltello e due cipolle.',
      pt: 'Perfeito. Eu fervo a água e você corta. Do que você precisa? | Preciso de uma faca e duas cebolas.',
      ko: '좋아요. 저는 물을 끓이고, 당신은 썰어요. 무엇이 필요해요? | 칼하고 양파 두 개가 필요해요.',
    }),
    line({
      en: 'Here they are. Oh, it smells wonderful! Does it need more salt? | Yes, a little salt and some cheese.',
      es: 'Aquí están. ¡Qué bien huele! ¿Le falta sal? | Sí, un poco de sal y queso.',
      fr: 'Les voici. Oh, ça sent bon ! Il manque du sel ? | Oui, un peu de sel et du fromage.',
      de: 'Hier, bitte. Oh, das riecht gut! Fehlt noch Salz? | Ja, ein bisschen Salz und Käse.',
      it: 'Eccoli. Oh, che profumo! Manca il sale? | Sì, un po’ di sale e del formaggio.',
      pt: 'Aqui estão. Que cheiro bom! Falta sal? | Sim, um pouco de sal e queijo.',
      ko: '여기 있어요. 와, 냄새가 좋아요! 소금이 더 필요해요? | 네, 소금 조금하고 치즈요.',
    }),
    line({
      en: 'Dinner is ready, and it was you who cooked it! Everybody to the table! | Enjoy your meal!',
      es: 'La cena está lista, ¡y la has hecho tú! ¡Todos a la mesa! | ¡Buen provecho!',
      fr: 'Le dîner est prêt, et c’est toi qui l’as fait ! Tout le monde à table ! | Bon appétit !',
      de: 'Das Essen ist fertig, und du hast es gekocht! Alle an den Tisch! | Guten Appetit!',
      it: 'La cena è pronta, e l’hai fatta tu! Tutti a tavola! | Buon appetito!',
      pt: 'O jantar está pronto, e foi você quem fez! Todos para a mesa! | Bom apetite!',
      ko: '저녁이 다 됐어요, 당신이 만들었어요! 모두 식탁으로 오세요! | 맛있게 드세요!',
    }),
  ],
}
