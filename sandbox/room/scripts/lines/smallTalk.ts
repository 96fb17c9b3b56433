import type { Line, Phrase } from '../script.ts'

/** The tutor's reply when the learner ends a turn without speaking. */
export const NOT_HEARD: Phrase = {
  en: 'I could not hear you. Could you say that again?',
  es: 'No te he oído. ¿Puedes repetirlo?',
  fr: 'Je ne t’ai pas entendu. Tu peux répéter ?',
  de: 'Ich habe dich nicht gehört. Sagst du das noch einmal?',
  it: 'Non ti ho sentito. Puoi ripetere?',
  pt: 'Não ouvi você. Pode repetir?',
  ko: '잘 못 들었어요. 다시 말해 줄래요?',
}

/** Small talk, repeated for as long as the conversation lasts. */
export const SMALL_TALK: Line[] = [
  {
    tutor: {
      en: 'Tell me, what was the best part of your day?',
      es: 'Cuéntame, ¿qué ha sido lo mejor de tu día?',
      fr: 'Raconte-moi, quel a été le meilleur moment de ta journée ?',
      de: 'Erzähl mal, was war das Beste an deinem Tag?',
      it: 'Dimmi, qual è stata la parte più bella della tua giornata?',
      pt: 'Conte para mim, qual foi a melhor parte do seu dia?',
      ko: '말해 봐요, 오늘 가장 좋았던 일이 뭐예요?',
    },
    learner: {
      en: 'A coffee with a good friend.',
      es: 'Un café con una buena amiga.',
      fr: 'Un café avec une bonne amie.',
      de: 'Ein Kaffee mit einer guten Freundin.',
      it: 'Un caffè con una cara amica.',
      pt: 'Um café com uma boa amiga.',
      ko: '좋은 친구와 마신 커피요.',
    },
  },
  {
    tutor: {
      en: 'That sounds lovely. What did you talk about?',
      es: 'Qué bien suena. ¿De qué hablasteis?',
      fr: 'Ça devait être agréable. De quoi avez-vous parlé ?',
      de: 'Das klingt schön. Worüber habt ihr gesprochen?',
      it: 'Che bello. Di che cosa avete parlato?',
      pt: 'Que gostoso. Sobre o que vocês conversaram?',
      ko: '정말 좋았겠네요. 무슨 이야기를 했어요?',
    },
    learner: {
      en: 'About our next holiday.',
      es: 'De nuestras próximas vacaciones.',
      fr: 'De nos prochaines vacances.',
      de: 'Über unseren nächsten Urlaub.',
      it: 'Delle nostre prossime vacanze.',
      pt: 'Sobre as nossas próximas férias.',
      ko: '다음 휴가 이야기요.',
    },
  },
  {
    tutor: {
      en: 'Oh, holidays! Mountains or sea: which do you like better?',
      es: '¡Ah, vacaciones! ¿Qué te gusta más, la montaña o el mar?',
      fr: 'Ah, les vacances ! Tu préfères la montagne ou la mer ?',
      de: 'Oh, Urlaub! Was magst du lieber, Berge oder Meer?',
      it: 'Ah, le vacanze! Preferisci la montagna o il mare?',
      pt: 'Ah, férias! Você prefere montanha ou mar?',
      ko: '아, 휴가! 산과 바다 중에 어디가 더 좋아요?',
    },
    learner: {
      en: 'I like the sea better.',
      es: 'Me gusta más el mar.',
      fr: 'Je préfère la mer.',
      de: 'Ich mag das Meer lieber.',
      it: 'Preferisco il mare.',
      pt: 'Prefiro o mar.',
      ko: '바다가 더 좋아요.',
    },
  },
  {
    tutor: {
      en: 'Me too, although I cannot swim. What do you like to eat at the sea?',
      es: 'A mí también, aunque no sé nadar. ¿Qué te gusta comer en la playa?',
      fr: 'Moi aussi, même si je ne sais pas nager. Qu’est-ce que tu aimes manger à la mer ?',
      de: 'Ich auch, obwohl ich nicht schwimmen kann. Was isst du gern am Meer?',
      it: 'Anch’io, anche se non so nuotare. Che cosa ti piace mangiare al mare?',
      pt: 'Eu também, embora não saiba nadar. O que você gosta de comer na praia?',
      ko: '저도요, 수영은 못하지만요. 바다에서 무엇을 먹는 것을 좋아해요?',
    },
    learner: {
      en: 'Fresh fish and a lot of ice cream.',
      es: 'Pescado fresco y mucho helado.',
      fr: 'Du poisson frais et beaucoup de glace.',
      de: 'Frischen Fisch und viel Eis.',
      it: 'Pesce fresco e tanto gelato.',
      pt: 'Peixe fresco e muito sorvete.',
      ko: '신선한 생선과 아이스크림이요.',
    },
  },
  {
    tutor: {
      en: 'Now I am hungry! What would you like to learn to cook?',
      es: '¡Ahora tengo hambre! ¿Qué te gustaría aprender a cocinar?',
      fr: 'Maintenant, j’ai faim ! Qu’est-ce que tu aimerais apprendre à cuisiner ?',
      de: 'Jetzt habe ich Hunger! Was möchtest du gern kochen lernen?',
      it: 'Adesso ho fame! Che cosa ti piacerebbe imparare a cucinare?',
      pt: 'Agora fiquei com fome! O que você gostaria de aprender a cozinhar?',
      ko: '이제 배가 고파요! 어떤 요리를 배우고 싶어요?',
    },
    learner: {
      en: 'I would like to bake bread.',
      es: 'Me gustaría hacer pan.',
      fr: 'J’aimerais faire du pain.',
      de: 'Ich möchte gern Brot backen.',
      it: 'Mi piacerebbe fare il pane.',
      pt: 'Eu gostaria de fazer pão.',
      ko: '빵을 만들고 싶어요.',
    },
  },
]
