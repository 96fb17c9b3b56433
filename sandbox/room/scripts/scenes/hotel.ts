/*
 * Plays out a hotel check-in, from the greeting at the desk to handing over the key. Its pattern
 * covers travel and reservation phrases, and its four exchanges are passed to `line` in seven
 * languages, the receptionist speaking before " | " and the guest after it. The receptionist first
 * hears of a reservation, then asks for its length and only then finds it, so the steps follow the
 * order of a real arrival.
 */
import { line, type Scene } from '../script.ts'

/**
 * "book a" must be followed by "room" or "flight", so "book a table" is not matched here and falls
 * to the café pattern. "check in" needs its space, which means "checking" alone does not match.
 * Unlike most of the other scenes, this one keeps a formal tone where the language marks it:
 * "ayudarle", "vous", "Ihnen" and "aiutarla", and the last prompt keeps to it with "Lo ha hecho"
 * and "Schlafen Sie". The room number is written out as a word, zwölf or 십이, so a change needs
 * seven spellings.
 */
export const hotel: Scene = {
  fits: /hotel|check in|booking|book a (room|flight)|suitcase/i,
  lines: [
    line({
      en: 'Good evening and welcome to the Hotel Mar! How can I help you? | Good evening, I have a reservation.',
      es: '¡Buenas noches y bienvenido al Hotel Mar! ¿En qué puedo ayudarle? | Buenas noches, tengo una reserva.',
      fr: 'Bonsoir et bienvenue à l’Hôtel Mar ! Comment puis-je vous aider ? | Bonsoir, j’ai une réservation.',
      de: 'Guten Abend und willkommen im Hotel Mar! Wie kann ich Ihnen helfen? | Guten Abend, ich habe eine Reservierung.',
      it: 'Buonasera e benvenuti all’Hotel Mar! Come posso aiutarla? | Buonasera, ho una prenotazione.',
      pt: 'Boa noite e bem-vindo ao Hotel Mar! Como posso ajudar? | Boa noite, tenho uma reserva.',
      ko: '안녕하세요, 호텔 마르입니다! 무엇을 도와드릴까요? | 안녕하세요, 예약했어요.',
    }),
    line({
      en: 'Wonderful. For how many nights? | For two nights, please.',
      es: 'Estupendo. ¿Para cuántas noches? | Para dos noches, por favor.',
      fr: 'Très bien. Pour combien de nuits ? | Pour deux nuits, s’il vous plaît.',
      de: 'Wunderbar. Für wie viele Nächte? | Für zwei Nächte, bitte.',
      it: 'Perfetto. Per quante notti? | Per due notti, per favore.',
      pt: 'Ótimo. Para quantas noites? | Para duas noites, por favor.',
      ko: '좋습니다. 며칠 밤 묵으세요? | 이틀 밤이요.',
    }),
    line({
      en: 'I have found it: a quiet room with a view of the sea. Would you like breakfast? | Yes, with breakfast, please.',
      es: 'Aquí está: una habitación tranquila con vistas al mar. ¿Quiere desayuno? | Sí, con desayuno, por favor.',
      fr: 'La voilà : une chambre calme avec vue sur la mer. Voulez-vous le petit-déjeuner ? | Oui, avec le petit-déjeuner, s’il vous plaît.',
      de: 'Hier ist sie: ein ruhiges Zimmer mit Blick aufs Meer. Möchten Sie Frühstück? | Ja, mit Frühstück, bitte.',
      it: 'Eccola: una camera tranquilla con vista sul mare. Desidera la colazione? | Sì, con la colazione, per favore.',
      pt: 'Aqui está: um quarto tranquilo com vista para o mar. Deseja café da manhã? | Sim, com café da manhã, por favor.',
      ko: '찾았어요, 바다가 보이는 조용한 방이에요. 아침 식사를 하시겠어요? | 네, 아침 식사도 부탁해요.',
    }),
    line({
      en: 'Very well. Here is your key, room twelve. You did that perfectly. Sleep well! | Thank you, good night!',
      es: 'Muy bien. Aquí tiene su llave, habitación doce. Lo ha hecho perfecto. ¡Que descanse! | ¡Gracias, buenas noches!',
      fr: 'Très bien. Voici votre clé, chambre douze. C’était parfait. Dormez bien ! | Merci, bonne nuit !',
      de: 'Sehr gut. Hier ist Ihr Schlüssel, Zimmer zwölf. Das war perfekt. Schlafen Sie gut! | Danke, gute Nacht!',
      it: 'Molto bene. Ecco la chiave, camera dodici. È stato perfetto. Buon riposo! | Grazie, buonanotte!',
      pt: 'Muito bem. Aqui está a sua chave, quarto doze. Foi perfeito. Bom descanso! | Obrigado, boa noite!',
      ko: '좋습니다. 열쇠 여기 있어요, 십이 호실이에요. 아주 잘하셨어요. 편히 쉬세요! | 감사합니다, 안녕히 주무세요!',
    }),
  ],
}
