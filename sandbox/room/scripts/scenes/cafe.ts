/*
 * Supplies a four-step café dialogue, ordering a drink, adding cake, paying and saying goodbye,
 * together with the pattern that decides which texts it suits. Each step passes `line` one object
 * with the same exchange in seven languages, and each string holds the waiter's prompt, then " |
 * ", then the customer's reply. The steps build on one another, so their array order carries the
 * story: the bill only makes sense once coffee and cake are ordered. Everything here is constant
 * data built when the module loads.
 */
import { line, type Scene } from '../script.ts'

/**
 * The pattern ignores case and has no word boundaries, so "Drinks" and "cafeteria" match as well
 * as "café". "book a table" must appear whole; the film scene's pattern refuses "book" before " a
 * ", so that phrase is left to this one. The price is adapted rather than converted: six euros
 * becomes 육천 원 (6,000 won) in `ko`, so a new price means editing seven strings. French uses the
 * formal "vous" while Spanish, German and Italian are informal, and each keeps its form through
 * all four steps.
 */
export const cafe: Scene = {
  fits: /caf[eé]|coffee|bread|bakery|drink|restaurant|book a table/i,
  lines: [
    line({
      en: 'Hello, and welcome to Café Luna! I am your waiter. What would you like to drink? | A coffee with milk, please.',
      es: '¡Hola, bienvenido al Café Luna! Soy tu camarero. ¿Qué quieres tomar? | Un café con leche, por favor.',
      fr: 'Bonjour et bienvenue au Café Luna ! Je suis votre serveur. Que voulez-vous boire ? | Un café au lait, s’il vous plaît.',
      de: 'Hallo und willkommen im Café Luna! Ich bin dein Kellner. Was möchtest du trinken? | Einen Kaffee mit Milch, bitte.',
      it: 'Ciao e benvenuti al Caffè Luna! Sono il tuo cameriere. Che cosa vuoi bere? | Un caffè con latte, per favore.',
      pt: 'Olá, bem-vindo ao Café Luna! Eu sou o seu garçom. O que você quer beber? | Um café com leite, por favor.',
      ko: '안녕하세요, 카페 루나입니다! 저는 직원이에요. 무엇을 마시고 싶으세요? | 우유 넣은 커피 한 잔 주세요.',
    }),
    line({
      en: 'With pleasure. Would you like something to eat? The cake is still warm. | Yes, a piece of cake, please.',
      es: 'Con mucho gusto. ¿Quieres comer algo? El pastel todavía está caliente. | Sí, un trozo de pastel, por favor.',
      fr: 'Avec plaisir. Voulez-vous manger quelque chose ? Le gâteau est encore chaud. | Oui, une part de gâteau, s’il vous plaît.',
      de: 'Sehr gern. Möchtest du etwas essen? Der Kuchen ist noch warm. | Ja, ein Stück Kuchen, bitte.',
      it: 'Con piacere. Vuoi mangiare qualcosa? La torta è ancora calda. | Sì, una fetta di torta, per favore.',
      pt: 'Com prazer. Quer comer alguma coisa? O bolo ainda está quente. | Sim, um pedaço de bolo, por favor.',
      ko: '네, 좋아요. 뭐 좀 드실래요? 케이크가 아직 따뜻해요. | 네, 케이크 한 조각 주세요.',
    }),
    line({
      en: 'Good choice! That is six euros. Do you pay by card or in cash? | By card, please.',
      es: '¡Buena elección! Son seis euros. ¿Pagas con tarjeta o en efectivo? | Con tarjeta, por favor.',
      fr: 'Bon choix ! Cela fait six euros. Vous payez par carte ou en espèces ? | Par carte, s’il vous plaît.',
      de: 'Gute Wahl! Das macht sechs Euro. Zahlst du mit Karte oder bar? | Mit Karte, bitte.',
      it: 'Ottima scelta! Sono sei euro. Paghi con la carta o in contanti? | Con la carta, per favore.',
      pt: 'Boa escolha! São seis euros. Você paga com cartão ou em dinheiro? | Com cartão, por favor.',
      ko: '잘 고르셨어요! 육천 원이에요. 카드로 하시겠어요, 현금으로 하시겠어요? | 카드로 할게요.',
    }),
    line({
      en: 'Thank you! You order like someone who comes here every day. Enjoy your coffee! | Thank you, goodbye!',
      es: '¡Gracias! Pides como alguien que viene aquí todos los días. ¡Disfruta tu café! | ¡Gracias, adiós!',
      fr: 'Merci ! Vous commandez comme quelqu’un qui vient ici tous les jours. Bonne dégustation ! | Merci, au revoir !',
      de: 'Danke! Du bestellst wie jemand, der jeden Tag hier ist. Lass dir den Kaffee schmecken! | Danke, auf Wiedersehen!',
      it: 'Grazie! Ordini come chi viene qui tutti i giorni. Buon caffè! | Grazie, arrivederci!',
      pt: 'Obrigado! Você pede como quem vem aqui todos os dias. Bom café! | Obrigado, tchau!',
      ko: '감사합니다! 매일 오는 손님처럼 주문하시네요. 맛있게 드세요! | 감사합니다, 안녕히 계세요!',
    }),
  ],
}
