import type { Scene } from '../script.ts'

export const market: Scene = {
  fits: /market|fruit|vegetable|grocer|\bshop|price|size/i,
  lines: [
    {
      tutor: {
        en: 'Good morning! Everything is fresh today. What would you like?',
        es: '¡Buenos días! Hoy todo está muy fresco. ¿Qué te pongo?',
        fr: 'Bonjour ! Aujourd’hui, tout est bien frais. Que désirez-vous ?',
        de: 'Guten Morgen! Heute ist alles ganz frisch. Was darf es sein?',
        it: 'Buongiorno! Oggi è tutto fresco. Che cosa desideri?',
        pt: 'Bom dia! Hoje está tudo fresquinho. O que você deseja?',
        ko: '어서 오세요! 오늘 과일이 다 신선해요. 무엇을 드릴까요?',
      },
      learner: {
        en: 'I would like a kilo of apples.',
        es: 'Quiero un kilo de manzanas.',
        fr: 'Je voudrais un kilo de pommes.',
        de: 'Ich möchte ein Kilo Äpfel.',
        it: 'Vorrei un chilo di mele.',
        pt: 'Quero um quilo de maçãs.',
        ko: '사과 일 킬로 주세요.',
      },
    },
    {
      tutor: {
        en: 'Here you are, red and sweet. Anything else?',
        es: 'Aquí tienes, rojas y dulces. ¿Algo más?',
        fr: 'Voilà, bien rouges et sucrées. Et avec ceci ?',
        de: 'Bitte schön, rot und süß. Sonst noch etwas?',
        it: 'Ecco qui, rosse e dolci. Altro?',
        pt: 'Aqui estão, vermelhas e doces. Mais alguma coisa?',
        ko: '여기 있어요, 빨갛고 달아요. 더 필요한 것 있어요?',
      },
      learner: {
        en: 'Yes, two oranges as well.',
        es: 'Sí, también dos naranjas.',
        fr: 'Oui, deux oranges aussi.',
        de: 'Ja, auch zwei Orangen.',
        it: 'Sì, anche due arance.',
        pt: 'Sim, duas laranjas também.',
        ko: '네, 오렌지도 두 개 주세요.',
      },
    },
    {
      tutor: {
        en: 'Perfect. That makes four euros. Do you need a bag?',
        es: 'Perfecto. Son cuatro euros. ¿Necesitas una bolsa?',
        fr: 'Parfait. Cela fait quatre euros. Avez-vous besoin d’un sac ?',
        de: 'Perfekt. Das macht vier Euro. Brauchst du eine Tüte?',
        it: 'Perfetto. Sono quattro euro. Hai bisogno di un sacchetto?',
        pt: 'Perfeito. São quatro euros. Precisa de uma sacola?',
        ko: '좋아요. 사천 원이에요. 봉투가 필요해요?',
      },
      learner: {
        en: 'Yes, a small bag, please.',
        es: 'Sí, una bolsa pequeña, por favor.',
        fr: 'Oui, un petit sac, s’il vous plaît.',
        de: 'Ja, eine kleine Tüte, bitte.',
        it: 'Sì, un sacchetto piccolo, per favore.',
        pt: 'Sim, uma sacola pequena, por favor.',
        ko: '네, 작은 봉투 하나 주세요.',
      },
    },
    {
      tutor: {
        en: 'Here it is, and a strawberry as a present. You shop like a local! See you soon!',
        es: 'Aquí está, y una fresa de regalo. ¡Compras como alguien del barrio! ¡Hasta pronto!',
        fr: 'Le voici, avec une fraise en cadeau. Vous faites vos courses comme quelqu’un d’ici ! À bientôt !',
        de: 'Hier ist sie, und eine Erdbeere als Geschenk. Du kaufst ein wie von hier! Bis bald!',
        it: 'Eccolo, e una fragola in regalo. Fai la spesa come uno del posto! A presto!',
        pt: 'Aqui está, e um morango de presente. Você compra como alguém do bairro! Até logo!',
        ko: '여기 있어요, 딸기 하나는 선물이에요. 동네 사람처럼 장을 보네요! 또 오세요!',
      },
      learner: {
        en: 'How nice, thank you!',
        es: '¡Qué amable, gracias!',
        fr: 'C’est gentil, merci !',
        de: 'Wie nett, danke!',
        it: 'Che gentile, grazie!',
        pt: 'Que gentil, obrigado!',
        ko: '정말 친절하시네요, 감사합니다!',
      },
    },
  ],
}
