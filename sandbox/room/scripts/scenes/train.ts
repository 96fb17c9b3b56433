import type { Scene } from '../script.ts'

export const train: Scene = {
  fits: /\btrains?\b|platform|\bstations?\b|^tickets?$|transport/i,
  lines: [
    {
      tutor: {
        en: 'Hello! The train to the coast leaves in ten minutes. Would you like a ticket?',
        es: '¡Hola! El tren a la costa sale en diez minutos. ¿Quieres un billete?',
        fr: 'Bonjour ! Le train pour la côte part dans dix minutes. Vous voulez un billet ?',
        de: 'Hallo! Der Zug zur Küste fährt in zehn Minuten. Möchtest du eine Fahrkarte?',
        it: 'Ciao! Il treno per la costa parte tra dieci minuti. Vuoi un biglietto?',
        pt: 'Olá! O trem para o litoral sai em dez minutos. Você quer uma passagem?',
        ko: '안녕하세요! 바다로 가는 기차가 십 분 후에 출발해요. 표를 드릴까요?',
      },
      learner: {
        en: 'Yes, one ticket to the coast, please.',
        es: 'Sí, un billete a la costa, por favor.',
        fr: 'Oui, un billet pour la côte, s’il vous plaît.',
        de: 'Ja, eine Fahrkarte zur Küste, bitte.',
        it: 'Sì, un biglietto per la costa, per favore.',
        pt: 'Sim, uma passagem para o litoral, por favor.',
        ko: '네, 바다로 가는 표 한 장 주세요.',
      },
    },
    {
      tutor: {
        en: 'Only there, or there and back?',
        es: '¿Solo ida, o ida y vuelta?',
        fr: 'Un aller simple ou un aller-retour ?',
        de: 'Nur hin, oder hin und zurück?',
        it: 'Solo andata, o andata e ritorno?',
        pt: 'Só ida, ou ida e volta?',
        ko: '편도예요, 왕복이에요?',
      },
      learner: {
        en: 'There and back, please. Which platform is it?',
        es: 'Ida y vuelta, por favor. ¿Qué andén es?',
        fr: 'Un aller-retour, s’il vous plaît. C’est quel quai ?',
        de: 'Hin und zurück, bitte. Welches Gleis ist es?',
        it: 'Andata e ritorno, per favore. Che binario è?',
        pt: 'Ida e volta, por favor. Qual é a plataforma?',
        ko: '왕복이요. 몇 번 승강장이에요?',
      },
    },
    {
      tutor: {
        en: 'Platform three, up the stairs. Would you like a seat by the window?',
        es: 'El andén tres, subiendo la escalera. ¿Quieres un asiento junto a la ventana?',
        fr: 'Quai trois, en haut de l’escalier. Vous voulez une place côté fenêtre ?',
        de: 'Gleis drei, die Treppe hoch. Möchtest du einen Platz am Fenster?',
        it: 'Binario tre, su per le scale. Vuoi un posto vicino al finestrino?',
        pt: 'Plataforma três, subindo a escada. Você quer um lugar na janela?',
        ko: '삼 번 승강장이에요, 계단 위에 있어요. 창가 자리가 좋아요?',
      },
      learner: {
        en: 'Yes, I would like to see the sea.',
        es: 'Sí, me gustaría ver el mar.',
        fr: 'Oui, j’aimerais voir la mer.',
        de: 'Ja, ich möchte das Meer sehen.',
        it: 'Sì, mi piacerebbe vedere il mare.',
        pt: 'Sim, eu gostaria de ver o mar.',
        ko: '네, 바다를 보고 싶어요.',
      },
    },
    {
      tutor: {
        en: 'Here is your ticket, with a window to the sea. Quick, you still have five minutes!',
        es: 'Aquí tienes tu billete, con vistas al mar. ¡Rápido, te quedan cinco minutos!',
        fr: 'Voici votre billet, avec vue sur la mer. Vite, il vous reste cinq minutes !',
        de: 'Hier ist deine Fahrkarte, mit Blick aufs Meer. Schnell, du hast noch fünf Minuten!',
        it: 'Ecco il tuo biglietto, con vista sul mare. Presto, hai ancora cinque minuti!',
        pt: 'Aqui está a sua passagem, com vista para o mar. Rápido, você ainda tem cinco minutos!',
        ko: '표 여기 있어요, 바다가 보이는 자리예요. 서둘러요, 오 분 남았어요!',
      },
      learner: {
        en: 'Thank you, I am running!',
        es: '¡Gracias, voy corriendo!',
        fr: 'Merci, je cours !',
        de: 'Danke, ich laufe!',
        it: 'Grazie, corro!',
        pt: 'Obrigado, vou correndo!',
        ko: '고마워요, 뛰어갈게요!',
      },
    },
  ],
}
