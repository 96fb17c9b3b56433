import type { Scene } from '../script.ts'

export const hotel: Scene = {
  fits: /hotel|check in|booking|book a (room|flight)|suitcase/i,
  lines: [
    {
      tutor: {
        en: 'Good evening and welcome to the Hotel Mar! How can I help you?',
        es: '¡Buenas noches y bienvenido al Hotel Mar! ¿En qué puedo ayudarle?',
        fr: 'Bonsoir et bienvenue à l’Hôtel Mar ! Comment puis-je vous aider ?',
        de: 'Guten Abend und willkommen im Hotel Mar! Wie kann ich Ihnen helfen?',
        it: 'Buonasera e benvenuti all’Hotel Mar! Come posso aiutarla?',
        pt: 'Boa noite e bem-vindo ao Hotel Mar! Como posso ajudar?',
        ko: '안녕하세요, 호텔 마르입니다! 무엇을 도와드릴까요?',
      },
      learner: {
        en: 'Good evening, I have a reservation.',
        es: 'Buenas noches, tengo una reserva.',
        fr: 'Bonsoir, j’ai une réservation.',
        de: 'Guten Abend, ich habe eine Reservierung.',
        it: 'Buonasera, ho una prenotazione.',
        pt: 'Boa noite, tenho uma reserva.',
        ko: '안녕하세요, 예약했어요.',
      },
    },
    {
      tutor: {
        en: 'Wonderful. For how many nights?',
        es: 'Estupendo. ¿Para cuántas noches?',
        fr: 'Très bien. Pour combien de nuits ?',
        de: 'Wunderbar. Für wie viele Nächte?',
        it: 'Perfetto. Per quante notti?',
        pt: 'Ótimo. Para quantas noites?',
        ko: '좋습니다. 며칠 밤 묵으세요?',
      },
      learner: {
        en: 'For two nights, please.',
        es: 'Para dos noches, por favor.',
        fr: 'Pour deux nuits, s’il vous plaît.',
        de: 'Für zwei Nächte, bitte.',
        it: 'Per due notti, per favore.',
        pt: 'Para duas noites, por favor.',
        ko: '이틀 밤이요.',
      },
    },
    {
      tutor: {
        en: 'I have found it: a quiet room with a view of the sea. Would you like breakfast?',
        es: 'Aquí está: una habitación tranquila con vistas al mar. ¿Quiere desayuno?',
        fr: 'La voilà : une chambre calme avec vue sur la mer. Voulez-vous le petit-déjeuner ?',
        de: 'Hier ist sie: ein ruhiges Zimmer mit Blick aufs Meer. Möchten Sie Frühstück?',
        it: 'Eccola: una camera tranquilla con vista sul mare. Desidera la colazione?',
        pt: 'Aqui está: um quarto tranquilo com vista para o mar. Deseja café da manhã?',
        ko: '찾았어요, 바다가 보이는 조용한 방이에요. 아침 식사를 하시겠어요?',
      },
      learner: {
        en: 'Yes, with breakfast, please.',
        es: 'Sí, con desayuno, por favor.',
        fr: 'Oui, avec le petit-déjeuner, s’il vous plaît.',
        de: 'Ja, mit Frühstück, bitte.',
        it: 'Sì, con la colazione, per favore.',
        pt: 'Sim, com café da manhã, por favor.',
        ko: '네, 아침 식사도 부탁해요.',
      },
    },
    {
      tutor: {
        en: 'Very well. Here is your key, room twelve. You did that perfectly. Sleep well!',
        es: 'Muy bien. Aquí tiene su llave, habitación doce. Lo ha hecho perfecto. ¡Que descanse!',
        fr: 'Très bien. Voici votre clé, chambre douze. C’était parfait. Dormez bien !',
        de: 'Sehr gut. Hier ist Ihr Schlüssel, Zimmer zwölf. Das war perfekt. Schlafen Sie gut!',
        it: 'Molto bene. Ecco la chiave, camera dodici. È stato perfetto. Buon riposo!',
        pt: 'Muito bem. Aqui está a sua chave, quarto doze. Foi perfeito. Bom descanso!',
        ko: '좋습니다. 열쇠 여기 있어요, 십이 호실이에요. 아주 잘하셨어요. 편히 쉬세요!',
      },
      learner: {
        en: 'Thank you, good night!',
        es: '¡Gracias, buenas noches!',
        fr: 'Merci, bonne nuit !',
        de: 'Danke, gute Nacht!',
        it: 'Grazie, buonanotte!',
        pt: 'Obrigado, boa noite!',
        ko: '감사합니다, 안녕히 주무세요!',
      },
    },
  ],
}
