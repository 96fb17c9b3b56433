/*
 * Provides a street dialogue about finding the station, with a pattern for the texts it belongs
 * to. Four exchanges run from the question, through the route and the choice between walking and
 * the bus, to a farewell. Each is one call to `line` with the same content under seven language
 * keys, the passer-by's prompt first and the traveller's reply after " | ". The translations are
 * independent strings, so a change to the route has to be made in every one of them.
 */
import { line, type Scene } from '../script.ts'

export const directions: Scene = {
  fits: /direction|(find|for) the way|street|lost in/i,
  lines: [
    line({
      en: 'Good morning! You look a little lost. Where would you like to go? | Excuse me, where is the station?',
      es: '¡Buenos días! Pareces un poco perdido. ¿Adónde quieres ir? | Perdón, ¿dónde está la estación?',
      fr: 'Bonjour ! Vous avez l’air un peu perdu. Où voulez-vous aller ? | Excusez-moi, où est la gare ?',
      de: 'Guten Morgen! Du siehst aus, als suchtest du etwas. Wohin möchtest du? | Entschuldigung, wo ist der Bahnhof?',
      it: 'Buongiorno! Sembra che tu cerchi qualcosa. Dove vuoi andare? | Scusi, dov’è la stazione?',
      pt: 'Bom dia! Você parece um pouco perdido. Para onde quer ir? | Com licença, onde fica a estação?',
      ko: '안녕하세요! 길을 찾고 있어요? 어디에 가고 싶어요? | 실례합니다, 역이 어디에 있어요?',
    }),
    line({
      en: 'It is not far. Go straight ahead, and then turn left. Can you say that again? | Straight ahead, and then left.',
      es: 'No está lejos. Sigue recto y luego gira a la izquierda. ¿Puedes repetirlo? | Recto y luego a la izquierda.',
      fr: 'Ce n’est pas loin. Allez tout droit, puis tournez à gauche. Vous pouvez répéter ? | Tout droit, puis à gauche.',
      de: 'Das ist nicht weit. Geh geradeaus und dann nach links. Kannst du das wiederholen? | Geradeaus und dann nach links.',
      it: 'Non è lontano. Vai dritto e poi gira a sinistra. Puoi ripetere? | Dritto e poi a sinistra.',
      pt: 'Não é longe. Siga em frente e depois vire à esquerda. Pode repetir? | Em frente e depois à esquerda.',
      ko: '멀지 않아요. 똑바로 가서 왼쪽으로 도세요. 다시 말해 볼래요? | 똑바로 가서 왼쪽으로요.',
    }),
    line({
      en: 'Exactly! It takes ten minutes on foot. Or would you like to take the bus? | No, thank you. I like walking.',
      es: '¡Exacto! Son diez minutos a pie. ¿O prefieres tomar el autobús? | No, gracias. Me gusta caminar.',
      fr: 'Exactement ! C’est à dix minutes à pied. Ou préférez-vous prendre le bus ? | Non, merci. J’aime marcher.',
      de: 'Genau! Zu Fuß sind es zehn Minuten. Oder möchtest du den Bus nehmen? | Nein, danke. Ich gehe gern zu Fuß.',
      it: 'Esatto! Sono dieci minuti a piedi. O preferisci prendere l’autobus? | No, grazie. Mi piace camminare.',
      pt: 'Isso mesmo! São dez minutos a pé. Ou prefere pegar o ônibus? | Não, obrigado. Gosto de caminhar.',
      ko: '맞아요! 걸어서 십 분 걸려요. 아니면 버스를 탈래요? | 아니요, 괜찮아요. 걷는 것을 좋아해요.',
    }),
    line({
      en: 'Then enjoy the walk! With words like these you will never be lost. Have a good trip! | Thank you for your help!',
      es: '¡Entonces disfruta del paseo! Con estas palabras nunca te vas a perder. ¡Buen viaje! | ¡Gracias por tu ayuda!',
      fr: 'Alors, bonne promenade ! Avec ces mots, vous ne serez jamais perdu. Bon voyage ! | Merci pour votre aide !',
      de: 'Dann viel Spaß beim Spaziergang! Mit diesen Wörtern findest du jeden Weg. Gute Reise! | Danke für deine Hilfe!',
      it: 'Allora buona passeggiata! Con queste parole trovi sempre la strada. Buon viaggio! | Grazie per l’aiuto!',
      pt: 'Então bom passeio! Com essas palavras você nunca vai se perder. Boa viagem! | Obrigado pela ajuda!',
      ko: '그럼 즐겁게 걸으세요! 이제 길을 잃지 않을 거예요. 좋은 여행 하세요! | 도와주셔서 감사합니다!',
    }),
  ],
}
