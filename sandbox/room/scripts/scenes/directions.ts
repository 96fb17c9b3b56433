import type { Scene } from '../script.ts'

export const directions: Scene = {
  fits: /direction|(find|for) the way|street|lost in/i,
  lines: [
    {
      tutor: {
        en: 'Good morning! You look a little lost. Where would you like to go?',
        es: '¡Buenos días! Pareces un poco perdido. ¿Adónde quieres ir?',
        fr: 'Bonjour ! Vous avez l’air un peu perdu. Où voulez-vous aller ?',
        de: 'Guten Morgen! Du siehst aus, als suchtest du etwas. Wohin möchtest du?',
        it: 'Buongiorno! Sembra che tu cerchi qualcosa. Dove vuoi andare?',
        pt: 'Bom dia! Você parece um pouco perdido. Para onde quer ir?',
        ko: '안녕하세요! 길을 찾고 있어요? 어디에 가고 싶어요?',
      },
      learner: {
        en: 'Excuse me, where is the station?',
        es: 'Perdón, ¿dónde está la estación?',
        fr: 'Excusez-moi, où est la gare ?',
        de: 'Entschuldigung, wo ist der Bahnhof?',
        it: 'Scusi, dov’è la stazione?',
        pt: 'Com licença, onde fica a estação?',
        ko: '실례합니다, 역이 어디에 있어요?',
      },
    },
    {
      tutor: {
        en: 'It is not far. Go straight ahead, and then turn left. Can you say that again?',
        es: 'No está lejos. Sigue recto y luego gira a la izquierda. ¿Puedes repetirlo?',
        fr: 'Ce n’est pas loin. Allez tout droit, puis tournez à gauche. Vous pouvez répéter ?',
        de: 'Das ist nicht weit. Geh geradeaus und dann nach links. Kannst du das wiederholen?',
        it: 'Non è lontano. Vai dritto e poi gira a sinistra. Puoi ripetere?',
        pt: 'Não é longe. Siga em frente e depois vire à esquerda. Pode repetir?',
        ko: '멀지 않아요. 똑바로 가서 왼쪽으로 도세요. 다시 말해 볼래요?',
      },
      learner: {
        en: 'Straight ahead, and then left.',
        es: 'Recto y luego a la izquierda.',
        fr: 'Tout droit, puis à gauche.',
        de: 'Geradeaus und dann nach links.',
        it: 'Dritto e poi a sinistra.',
        pt: 'Em frente e depois à esquerda.',
        ko: '똑바로 가서 왼쪽으로요.',
      },
    },
    {
      tutor: {
        en: 'Exactly! It takes ten minutes on foot. Or would you like to take the bus?',
        es: '¡Exacto! Son diez minutos a pie. ¿O prefieres tomar el autobús?',
        fr: 'Exactement ! C’est à dix minutes à pied. Ou préférez-vous prendre le bus ?',
        de: 'Genau! Zu Fuß sind es zehn Minuten. Oder möchtest du den Bus nehmen?',
        it: 'Esatto! Sono dieci minuti a piedi. O preferisci prendere l’autobus?',
        pt: 'Isso mesmo! São dez minutos a pé. Ou prefere pegar o ônibus?',
        ko: '맞아요! 걸어서 십 분 걸려요. 아니면 버스를 탈래요?',
      },
      learner: {
        en: 'No, thank you. I like walking.',
        es: 'No, gracias. Me gusta caminar.',
        fr: 'Non, merci. J’aime marcher.',
        de: 'Nein, danke. Ich gehe gern zu Fuß.',
        it: 'No, grazie. Mi piace camminare.',
        pt: 'Não, obrigado. Gosto de caminhar.',
        ko: '아니요, 괜찮아요. 걷는 것을 좋아해요.',
      },
    },
    {
      tutor: {
        en: 'Then enjoy the walk! With words like these you will never be lost. Have a good trip!',
        es: '¡Entonces disfruta del paseo! Con estas palabras nunca te vas a perder. ¡Buen viaje!',
        fr: 'Alors, bonne promenade ! Avec ces mots, vous ne serez jamais perdu. Bon voyage !',
        de: 'Dann viel Spaß beim Spaziergang! Mit diesen Wörtern findest du jeden Weg. Gute Reise!',
        it: 'Allora buona passeggiata! Con queste parole trovi sempre la strada. Buon viaggio!',
        pt: 'Então bom passeio! Com essas palavras você nunca vai se perder. Boa viagem!',
        ko: '그럼 즐겁게 걸으세요! 이제 길을 잃지 않을 거예요. 좋은 여행 하세요!',
      },
      learner: {
        en: 'Thank you for your help!',
        es: '¡Gracias por tu ayuda!',
        fr: 'Merci pour votre aide !',
        de: 'Danke für deine Hilfe!',
        it: 'Grazie per l’aiuto!',
        pt: 'Obrigado pela ajuda!',
        ko: '도와주셔서 감사합니다!',
      },
    },
  ],
}
