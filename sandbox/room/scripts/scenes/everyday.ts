/*
 * Offers a small conversation about daily life that moves from what was done today to plans for
 * tomorrow. Its pattern selects suitable texts, and its four exchanges go through `line`, each
 * with seven translations of a prompt and a reply divided by " | ". The order matters twice over:
 * the questions follow up the previous answer, and the closing prompt sums up the talk about past
 * and future that came before it.
 */
import { line, type Scene } from '../script.ts'

/**
 * The first alternative needs "your" or "my" directly before "day", so "Tell me about your day"
 * matches but "my holiday" does not and is left to the holiday scene. "everyday" is matched as one
 * word only. The first reply has to mention cooking, because the second prompt asks what was
 * cooked, and the third prompt then praises the soup; Italian "Che buona!" is feminine to agree
 * with "zuppa". Tenses follow each language's own habit: German says "Morgen besuche ich" in the
 * present where English uses "will".
 */
export const everyday: Scene = {
  fits: /(your|my) day|daily|everyday|routine/i,
  lines: [
    line({
      en: 'Hello! Let us talk about everyday things. What did you do today? | I worked, and then I cooked.',
      es: '¡Hola! Vamos a hablar de cosas de cada día. ¿Qué has hecho hoy? | He trabajado y luego he cocinado.',
      fr: 'Bonjour ! Parlons de choses de tous les jours. Qu’est-ce que tu as fait aujourd’hui ? | J’ai travaillé, puis j’ai cuisiné.',
      de: 'Hallo! Sprechen wir über den Alltag. Was hast du heute gemacht? | Ich habe gearbeitet und dann gekocht.',
      it: 'Ciao! Parliamo delle cose di ogni giorno. Che cosa hai fatto oggi? | Ho lavorato e poi ho cucinato.',
      pt: 'Olá! Vamos falar do dia a dia. O que você fez hoje? | Eu trabalhei e depois cozinhei.',
      ko: '안녕하세요! 일상 이야기를 해 봐요. 오늘 무엇을 했어요? | 일하고 나서 요리했어요.',
    }),
    line({
      en: 'That sounds good. What did you cook? | A soup with vegetables.',
      es: 'Suena bien. ¿Qué has cocinado? | Una sopa de verduras.',
      fr: 'Ça me plaît. Qu’est-ce que tu as cuisiné ? | Une soupe de légumes.',
      de: 'Das klingt gut. Was hast du gekocht? | Eine Gemüsesuppe.',
      it: 'Che bello. Che cosa hai cucinato? | Una zuppa di verdure.',
      pt: 'Parece bom. O que você cozinhou? | Uma sopa de legumes.',
      ko: '좋네요. 무엇을 요리했어요? | 야채 수프요.',
    }),
    line({
      en: 'Delicious! And what will you do tomorrow? | Tomorrow I will visit my family.',
      es: '¡Qué rico! ¿Y qué vas a hacer mañana? | Mañana voy a visitar a mi familia.',
      fr: 'Délicieux ! Et que vas-tu faire demain ? | Demain, je vais voir ma famille.',
      de: 'Lecker! Und was machst du morgen? | Morgen besuche ich meine Familie.',
      it: 'Che buona! E che cosa farai domani? | Domani vado a trovare la mia famiglia.',
      pt: 'Que delícia! E o que você vai fazer amanhã? | Amanhã vou visitar a minha família.',
      ko: '맛있겠어요! 내일은 무엇을 할 거예요? | 내일은 가족을 만날 거예요.',
    }),
    line({
      en: 'How nice! Today, yesterday, tomorrow: you can talk about all of it now. Well done! | Thank you, that was fun!',
      es: '¡Qué bonito! Ayer, hoy, mañana: ya sabes hablar de todo. ¡Muy bien hecho! | ¡Gracias, ha sido divertido!',
      fr: 'C’est bien ! Hier, aujourd’hui, demain : tu sais parler de tout. Bravo ! | Merci, c’était amusant !',
      de: 'Wie schön! Gestern, heute, morgen: über all das kannst du jetzt sprechen. Gut gemacht! | Danke, das hat Spaß gemacht!',
      it: 'Che bello! Ieri, oggi, domani: ormai sai parlare di tutto. Bravissimo! | Grazie, è stato divertente!',
      pt: 'Que bom! Ontem, hoje, amanhã: você já sabe falar de tudo. Muito bem! | Obrigado, foi divertido!',
      ko: '좋아요! 어제, 오늘, 내일, 이제 다 말할 수 있어요. 정말 잘했어요! | 감사합니다, 재미있었어요!',
    }),
  ],
}
