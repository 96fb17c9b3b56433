/*
 * Describes a new flat through a friendly phone-style exchange about its look, its rooms and its
 * sofa, ending with a promised visit. The pattern marks the texts that belong to the scene. Four
 * calls to `line` supply the exchanges, each with seven translations that place the visitor's
 * prompt before " | " and the host's reply after it. Details given in a reply are picked up by the
 * next prompt, so the sequence has to stay intact.
 */
import { line, type Scene } from '../script.ts'

/**
 * "home" and "room" count only in certain company: "at home", "my room" and "bedroom" match, while
 * "go home" and "book a room" do not, which leaves the latter to the hotel scene. `^` covers a
 * text that starts with the word. The noun in the first prompt fixes the gender of what follows:
 * Italian "casa" needs "piccola" and "Luminosa", French "appartement" needs "petit" and "clair",
 * and German "Wohnung" is taken up by "sie". Swapping that noun means checking the later
 * adjectives and pronouns as well.
 */
export const home: Scene = {
  fits: /(^|your |my |at )home\b|\bhouse|apartment|\brooms\b|(^|my |bed)room\b|flat|furniture/i,
  lines: [
    line({
      en: 'Hi! I hear you have a new flat. Tell me, what is it like? | It is small, but very bright.',
      es: '¡Hola! Me han dicho que tienes un piso nuevo. Cuéntame, ¿cómo es? | Es pequeño, pero muy luminoso.',
      fr: 'Salut ! Il paraît que tu as un nouvel appartement. Raconte, il est comment ? | Il est petit, mais très clair.',
      de: 'Hallo! Du hast eine neue Wohnung, höre ich. Erzähl mal, wie ist sie? | Sie ist klein, aber sehr hell.',
      it: 'Ciao! Ho sentito che hai una casa nuova. Racconta, com’è? | È piccola, ma molto luminosa.',
      pt: 'Oi! Soube que você tem um apartamento novo. Conte, como ele é? | É pequeno, mas muito claro.',
      ko: '안녕하세요! 새 집이 생겼다면서요? 어떤 집이에요? | 작지만 아주 밝아요.',
    }),
    line({
      en: 'Bright is good. How many rooms are there? | There are two rooms and a kitchen.',
      es: 'Luminoso está muy bien. ¿Cuántas habitaciones hay? | Hay dos habitaciones y una cocina.',
      fr: 'Clair, c’est bien. Il y a combien de pièces ? | Il y a deux pièces et une cuisine.',
      de: 'Hell ist gut. Wie viele Zimmer gibt es? | Es gibt zwei Zimmer und eine Küche.',
      it: 'Luminosa va benissimo. Quante stanze ci sono? | Ci sono due stanze e una cucina.',
      pt: 'Claro é bom. Quantos cômodos tem? | Tem dois quartos e uma cozinha.',
      ko: '밝은 집이 좋지요. 방이 몇 개 있어요? | 방 두 개와 부엌이 있어요.',
    }),
    line({
      en: 'Very nice! And where is the most important thing, the sofa? | The sofa is next to the window.',
      es: '¡Qué bien! ¿Y dónde está lo más importante, el sofá? | El sofá está al lado de la ventana.',
      fr: 'Très bien ! Et où est le plus important, le canapé ? | Le canapé est à côté de la fenêtre.',
      de: 'Sehr schön! Und wo steht das Wichtigste, das Sofa? | Das Sofa steht neben dem Fenster.',
      it: 'Che bello! E dov’è la cosa più importante, il divano? | Il divano è accanto alla finestra.',
      pt: 'Que bom! E onde está o mais importante, o sofá? | O sofá está ao lado da janela.',
      ko: '좋네요! 그럼 가장 중요한 소파는 어디에 있어요? | 소파는 창문 옆에 있어요.',
    }),
    line({
      en: 'Now I can see it all before me. I will come on Sunday, and bring a cake! | With pleasure, my door is open!',
      es: 'Ya me lo imagino todo. ¡El domingo voy a verte y llevo un pastel! | ¡Con mucho gusto, mi puerta está abierta!',
      fr: 'Maintenant, je vois tout devant moi. Je viens dimanche, avec un gâteau ! | Avec plaisir, ma porte est ouverte !',
      de: 'Jetzt sehe ich alles vor mir. Ich komme am Sonntag und bringe Kuchen mit! | Sehr gern, meine Tür ist offen!',
      it: 'Adesso me la immagino tutta. Vengo domenica, e porto una torta! | Con piacere, la mia porta è aperta!',
      pt: 'Agora consigo imaginar tudo. No domingo eu vou aí e levo um bolo! | Com prazer, minha porta está aberta!',
      ko: '이제 다 상상이 돼요. 일요일에 케이크를 가지고 갈게요! | 좋아요, 언제든지 오세요!',
    }),
  ],
}
