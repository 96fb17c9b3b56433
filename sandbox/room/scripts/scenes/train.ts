/*
 * Supplies a dialogue at a ticket counter, from choosing a journey to running for the train, in
 * seven languages. `line` separates the tutor's and the learner's part of each exchange, and the
 * type of its argument makes the compiler reject a text without " | " or a missing language. The
 * scene carries no state: it pairs the pattern for suitable texts with an ordered list of lines.
 */
import { line, type Scene } from '../script.ts'

/**
 * `\btrains?\b` fits "train" and "trains" but not "training", and `\bstations?\b` leaves out
 * "workstation". "Ticket" or "tickets" has to be the whole text, so "Concert tickets" does not fit
 * here, though the word "concert" makes it fit `plans`. In the second exchange the learner's
 * answer ends with a question about the platform, which the tutor answers at the start of the
 * third, so these two must stay together. The time also runs on: ten minutes in the first line,
 * five in the last. French uses the polite "vous", unlike the scenes among friends and colleagues.
 */
export const train: Scene = {
  fits: /\btrains?\b|platform|\bstations?\b|^tickets?$|transport/i,
  lines: [
    line({
      en: 'Hello! The train to the coast leaves in ten minutes. Would you like a ticket? | Yes, one ticket to the coast, please.',
      es: '¡Hola! El tren a la costa sale en diez minutos. ¿Quieres un billete? | Sí, un billete a la costa, por favor.',
      fr: 'Bonjour ! Le train pour la côte part dans dix minutes. Vous voulez un billet ? | Oui, un billet pour la côte, s’il vous plaît.',
      de: 'Hallo! Der Zug zur Küste fährt in zehn Minuten. Möchtest du eine Fahrkarte? | Ja, eine Fahrkarte zur Küste, bitte.',
      it: 'Ciao! Il treno per la costa parte tra dieci minuti. Vuoi un biglietto? | Sì, un biglietto per la costa, per favore.',
      pt: 'Olá! O trem para o litoral sai em dez minutos. Você quer uma passagem? | Sim, uma passagem para o litoral, por favor.',
      ko: '안녕하세요! 바다로 가는 기차가 십 분 후에 출발해요. 표를 드릴까요? | 네, 바다로 가는 표 한 장 주세요.',
    }),
    line({
      en: 'Only there, or there and back? | There and back, please. Which platform is it?',
      es: '¿Solo ida, o ida y vuelta? | Ida y vuelta, por favor. ¿Qué andén es?',
      fr: 'Un aller simple ou un aller-retour ? | Un aller-retour, s’il vous plaît. C’est quel quai ?',
      de: 'Nur hin, oder hin und zurück? | Hin und zurück, bitte. Welches Gleis ist es?',
      it: 'Solo andata, o andata e ritorno? | Andata e ritorno, per favore. Che binario è?',
      pt: 'Só ida, ou ida e volta? | Ida e volta, por favor. Qual é a plataforma?',
      ko: '편도예요, 왕복이에요? | 왕복이요. 몇 번 승강장이에요?',
    }),
    line({
      en: 'Platform three, up the stairs. Would you like a seat by the window? | Yes, I would like to see the sea.',
      es: 'El andén tres, subiendo la escalera. ¿Quieres un asiento junto a la ventana? | Sí, me gustaría ver el mar.',
      fr: 'Quai trois, en haut de l’escalier. Vous voulez une place côté fenêtre ? | Oui, j’aimerais voir la mer.',
      de: 'Gleis drei, die Treppe hoch. Möchtest du einen Platz am Fenster? | Ja, ich möchte das Meer sehen.',
      it: 'Binario tre, su per le scale. Vuoi un posto vicino al finestrino? | Sì, mi piacerebbe vedere il mare.',
      pt: 'Plataforma três, subindo a escada. Você quer um lugar na janela? | Sim, eu gostaria de ver o mar.',
      ko: '삼 번 승강장이에요, 계단 위에 있어요. 창가 자리가 좋아요? | 네, 바다를 보고 싶어요.',
    }),
    line({
      en: 'Here is your ticket, with a window to the sea. Quick, you still have five minutes! | Thank you, I am running!',
      es: 'Aquí tienes tu billete, con vistas al mar. ¡Rápido, te quedan cinco minutos! | ¡Gracias, voy corriendo!',
      fr: 'Voici votre billet, avec vue sur la mer. Vite, il vous reste cinq minutes ! | Merci, je cours !',
      de: 'Hier ist deine Fahrkarte, mit Blick aufs Meer. Schnell, du hast noch fünf Minuten! | Danke, ich laufe!',
      it: 'Ecco il tuo biglietto, con vista sul mare. Presto, hai ancora cinque minuti! | Grazie, corro!',
      pt: 'Aqui está a sua passagem, com vista para o mar. Rápido, você ainda tem cinco minutos! | Obrigado, vou correndo!',
      ko: '표 여기 있어요, 바다가 보이는 자리예요. 서둘러요, 오 분 남았어요! | 고마워요, 뛰어갈게요!',
    }),
  ],
}
