/*
 * Lets a customer buy fruit at a market stall, with a pattern that recognises shopping texts. Four
 * exchanges cover the first order, an addition, the payment and a parting gift. Every exchange is
 * one object given to `line`, with seven translations whose prompt and reply are divided by " | ".
 * The seller's prompts refer to goods named in the previous reply, often only by an adjective or a
 * pronoun, so goods and prompts have to be edited as a pair.
 */
import { line, type Scene } from '../script.ts'

/**
 * "grocer" is a stem that covers "grocery" and "groceries", and `\b` lets "shopping" through while
 * keeping out "workshop". The second prompt describes the apples, so "rojas", "rosse" and
 * "vermelhas" are feminine plurals; another fruit might need other endings. The last prompt hands
 * over the bag, and its pronoun follows the local noun: French "Le voici" for "sac", German "sie"
 * for "Tüte", Italian "Eccolo" for "sacchetto". The price of four euros is given as 사천 원 (4,000
 * won) in Korean.
 */
export const market: Scene = {
  fits: /market|fruit|vegetable|grocer|\bshop|price|size/i,
  lines: [
    line({
      en: 'Good morning! Everything is fresh today. What would you like? | I would like a kilo of apples.',
      es: '¡Buenos días! Hoy todo está muy fresco. ¿Qué te pongo? | Quiero un kilo de manzanas.',
      fr: 'Bonjour ! Aujourd’hui, tout est bien frais. Que désirez-vous ? | Je voudrais un kilo de pommes.',
      de: 'Guten Morgen! Heute ist alles ganz frisch. Was darf es sein? | Ich möchte ein Kilo Äpfel.',
      it: 'Buongiorno! Oggi è tutto fresco. Che cosa desideri? | Vorrei un chilo di mele.',
      pt: 'Bom dia! Hoje está tudo fresquinho. O que você deseja? | Quero um quilo de maçãs.',
      ko: '어서 오세요! 오늘 과일이 다 신선해요. 무엇을 드릴까요? | 사과 일 킬로 주세요.',
    }),
    line({
      en: 'Here you are, red and sweet. Anything else? | Yes, two oranges as well.',
      es: 'Aquí tienes, rojas y dulces. ¿Algo más? | Sí, también dos naranjas.',
      fr: 'Voilà, bien rouges et sucrées. Et avec ceci ? | Oui, deux oranges aussi.',
      de: 'Bitte schön, rot und süß. Sonst noch etwas? | Ja, auch zwei Orangen.',
      it: 'Ecco qui, rosse e dolci. Altro? | Sì, anche due arance.',
      pt: 'Aqui estão, vermelhas e doces. Mais alguma coisa? | Sim, duas laranjas também.',
      ko: '여기 있어요, 빨갛고 달아요. 더 필요한 것 있어요? | 네, 오렌지도 두 개 주세요.',
    }),
    line({
      en: 'Perfect. That makes four euros. Do you need a bag? | Yes, a small bag, please.',
      es: 'Perfecto. Son cuatro euros. ¿Necesitas una bolsa? | Sí, una bolsa pequeña, por favor.',
      fr: 'Parfait. Cela fait quatre euros. Avez-vous besoin d’un sac ? | Oui, un petit sac, s’il vous plaît.',
      de: 'Perfekt. Das macht vier Euro. Brauchst du eine Tüte? | Ja, eine kleine Tüte, bitte.',
      it: 'Perfetto. Sono quattro euro. Hai bisogno di un sacchetto? | Sì, un sacchetto piccolo, per favore.',
      pt: 'Perfeito. São quatro euros. Precisa de uma sacola? | Sim, uma sacola pequena, por favor.',
      ko: '좋아요. 사천 원이에요. 봉투가 필요해요? | 네, 작은 봉투 하나 주세요.',
    }),
    line({
      en: 'Here it is, and a strawberry as a present. You shop like a local! See you soon! | How nice, thank you!',
      es: 'Aquí está, y una fresa de regalo. ¡Compras como alguien del barrio! ¡Hasta pronto! | ¡Qué amable, gracias!',
      fr: 'Le voici, avec une fraise en cadeau. Vous faites vos courses comme quelqu’un d’ici ! À bientôt ! | C’est gentil, merci !',
      de: 'Hier ist sie, und eine Erdbeere als Geschenk. Du kaufst ein wie von hier! Bis bald! | Wie nett, danke!',
      it: 'Eccolo, e una fragola in regalo. Fai la spesa come uno del posto! A presto! | Che gentile, grazie!',
      pt: 'Aqui está, e um morango de presente. Você compra como alguém do bairro! Até logo! | Que gentil, obrigado!',
      ko: '여기 있어요, 딸기 하나는 선물이에요. 동네 사람처럼 장을 보네요! 또 오세요! | 정말 친절하시네요, 감사합니다!',
    }),
  ],
}
