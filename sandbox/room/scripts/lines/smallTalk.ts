import { type Line, line, type Phrase } from '../script.ts'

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
  line({
    en: 'Tell me, what was the best part of your day? | A coffee with a good friend.',
    es: 'Cuéntame, ¿qué ha sido lo mejor de tu día? | Un café con una buena amiga.',
    fr: 'Raconte-moi, quel a été le meilleur moment de ta journée ? | Un café avec une bonne amie.',
    de: 'Erzähl mal, was war das Beste an deinem Tag? | Ein Kaffee mit einer guten Freundin.',
    it: 'Dimmi, qual è stata la parte più bella della tua giornata? | Un caffè con una cara amica.',
    pt: 'Conte para mim, qual foi a melhor parte do seu dia? | Um café com uma boa amiga.',
    ko: '말해 봐요, 오늘 가장 좋았던 일이 뭐예요? | 좋은 친구와 마신 커피요.',
  }),
  line({
    en: 'That sounds lovely. What did you talk about? | About our next holiday.',
    es: 'Qué bien suena. ¿De qué hablasteis? | De nuestras próximas vacaciones.',
    fr: 'Ça devait être agréable. De quoi avez-vous parlé ? | De nos prochaines vacances.',
    de: 'Das klingt schön. Worüber habt ihr gesprochen? | Über unseren nächsten Urlaub.',
    it: 'Che bello. Di che cosa avete parlato? | Delle nostre prossime vacanze.',
    pt: 'Que gostoso. Sobre o que vocês conversaram? | Sobre as nossas próximas férias.',
    ko: '정말 좋았겠네요. 무슨 이야기를 했어요? | 다음 휴가 이야기요.',
  }),
  line({
    en: 'Oh, holidays! Mountains or sea: which do you like better? | I like the sea better.',
    es: '¡Ah, vacaciones! ¿Qué te gusta más, la montaña o el mar? | Me gusta más el mar.',
    fr: 'Ah, les vacances ! Tu préfères la montagne ou la mer ? | Je préfère la mer.',
    de: 'Oh, Urlaub! Was magst du lieber, Berge oder Meer? | Ich mag das Meer lieber.',
    it: 'Ah, le vacanze! Preferisci la montagna o il mare? | Preferisco il mare.',
    pt: 'Ah, férias! Você prefere montanha ou mar? | Prefiro o mar.',
    ko: '아, 휴가! 산과 바다 중에 어디가 더 좋아요? | 바다가 더 좋아요.',
  }),
  line({
    en: 'Me too, although I cannot swim. What do you like to eat at the sea? | Fresh fish and a lot of ice cream.',
    es: 'A mí también, aunque no sé nadar. ¿Qué te gusta comer en la playa? | Pescado fresco y mucho helado.',
    fr: 'Moi aussi, même si je ne sais pas nager. Qu’est-ce que tu aimes manger à la mer ? | Du poisson frais et beaucoup de glace.',
    de: 'Ich auch, obwohl ich nicht schwimmen kann. Was isst du gern am Meer? | Frischen Fisch und viel Eis.',
    it: 'Anch’io, anche se non so nuotare. Che cosa ti piace mangiare al mare? | Pesce fresco e tanto gelato.',
    pt: 'Eu também, embora não saiba nadar. O que você gosta de comer na praia? | Peixe fresco e muito sorvete.',
    ko: '저도요, 수영은 못하지만요. 바다에서 무엇을 먹는 것을 좋아해요? | 신선한 생선과 아이스크림이요.',
  }),
  line({
    en: 'Now I am hungry! What would you like to learn to cook? | I would like to bake bread.',
    es: '¡Ahora tengo hambre! ¿Qué te gustaría aprender a cocinar? | Me gustaría hacer pan.',
    fr: 'Maintenant, j’ai faim ! Qu’est-ce que tu aimerais apprendre à cuisiner ? | J’aimerais faire du pain.',
    de: 'Jetzt habe ich Hunger! Was möchtest du gern kochen lernen? | Ich möchte gern Brot backen.',
    it: 'Adesso ho fame! Che cosa ti piacerebbe imparare a cucinare? | Mi piacerebbe fare il pane.',
    pt: 'Agora fiquei com fome! O que você gostaria de aprender a cozinhar? | Eu gostaria de fazer pão.',
    ko: '이제 배가 고파요! 어떤 요리를 배우고 싶어요? | 빵을 만들고 싶어요.',
  }),
]
