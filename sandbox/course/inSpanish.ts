/** Texts of the course with their Spanish translation. Each line: English = Spanish. */
const TEXTS = `
First conversations = Primeras conversaciones
Meet people, order something warm and fill your basket: the talks of your first day. = Conoce gente, pide algo caliente y llena la cesta: las charlas de tu primer día.
Introduce yourself = Preséntate
Order a coffee = Pide un café
Buy fruit at the market = Compra fruta en el mercado
On the road = De viaje
Find your way, your bed and your train in a city that you have never seen. = Encuentra el camino, la cama y el tren en una ciudad que nunca has visto.
Ask for directions = Pregunta por el camino
Check in at a hotel = Regístrate en un hotel
Take the train = Toma el tren
Among friends = Entre amigos
Make plans, talk about your day and share a meal. = Haz planes, cuenta tu día y comparte una comida.
Make plans with a friend = Haz planes con un amigo
Talk about your day = Cuenta cómo fue tu día
Cook dinner together = Cocinad juntos la cena
At work = En el trabajo
Say what you do, find a time for a meeting and ask for help. = Di a qué te dedicas, busca hora para una reunión y pide ayuda.
Say what you do = Di a qué te dedicas
Arrange a meeting = Organiza una reunión
Ask a colleague for help = Pide ayuda a un colega
Feeling at home = Como en casa
Your rooms, your neighbours and the pharmacy around the corner. = Tus habitaciones, tus vecinos y la farmacia de la esquina.
Describe your home = Describe tu casa
Meet the neighbours = Conoce a los vecinos
Go to the pharmacy = Ve a la farmacia
Telling stories = Contar historias
What happened yesterday, a film worth seeing and a holiday that you never forgot. = Lo que pasó ayer, una película que vale la pena y unas vacaciones inolvidables.
Say what happened yesterday = Cuenta lo que pasó ayer
Recommend a film = Recomienda una película
Remember a holiday = Recuerda unas vacaciones
A new city, a new language, and Brimo, who knows everyone in it. = Una ciudad nueva, un idioma nuevo y Brimo, que allí conoce a todo el mundo.
Everyday talks = Charlas cotidianas
You would like to speak without translating in your head. = Te gustaría hablar sin traducir mentalmente.
A few minutes a day = Unos minutos al día
Short talks fit best into your day. = Las charlas cortas son las que mejor encajan en tu día.
Free chat = Charla libre
Plan with Brimo = Planifica con Brimo

At the café = En la cafetería
Order drinks and snacks politely. = Pide con cortesía algo de beber y de comer.
A full café, and your favourite cake is almost gone. = Una cafetería llena, y casi no queda de tu tarta favorita.
Find the way = Encontrar el camino
Ask for the way and understand the answer. = Pregunta por el camino y entiende la respuesta.
You are lost in the old town and stop a passer-by. = Te has perdido en el casco antiguo y paras a alguien que pasa.
Food shopping = Hacer la compra
Name fruit and vegetables and ask for prices. = Nombra frutas y verduras y pregunta los precios.
The market is about to close and prices are falling. = El mercado está a punto de cerrar y bajan los precios.
Hotel and travel = Hotel y viajes
Check in, ask about the room and about breakfast. = Regístrate y pregunta por la habitación y el desayuno.
Your room is not ready and you have a suitcase with you. = Tu habitación no está lista y llevas la maleta contigo.
Your home = Tu casa
Describe rooms and where things are. = Describe las habitaciones y dónde está cada cosa.
You show a friend your new flat on the phone. = Enseñas por teléfono tu piso nuevo a una amistad.
A day at work = Un día de trabajo
Say what you do and how your day goes. = Di a qué te dedicas y cómo es tu día.
It is your first day in a new office. = Es tu primer día en una oficina nueva.
Feeling unwell = No me encuentro bien
Say what hurts and understand advice. = Di qué te duele y entiende los consejos.
You have had a cough for three days and see a doctor. = Llevas tres días con tos y vas al médico.
Meeting people = Conocer gente
Start a conversation and keep it going. = Empieza una conversación y mantenla viva.
You know nobody at a birthday party. = No conoces a nadie en una fiesta de cumpleaños.
Films and series = Películas y series
Say what you like watching, and why. = Di qué te gusta ver y por qué.
Two friends, one sofa, and no agreement on a film. = Dos amigos, un sofá y ningún acuerdo sobre la película.
Music and concerts = Música y conciertos
Talk about music that you love. = Habla de la música que te encanta.
You have a spare ticket for tonight. = Te sobra una entrada para esta noche.

Say hello and goodbye = Saludar y despedirse
Greet someone, ask how they are and say goodbye. = Saluda, pregunta cómo está y despídete.
Greetings through the day = Saludos durante el día
How are you? = ¿Cómo estás?
Saying goodbye = Despedirse
Numbers and prices = Números y precios
Understand and say prices up to one hundred. = Entiende y di precios hasta cien.
Numbers from 1 to 100 = Los números del 1 al 100
How much is it? = ¿Cuánto cuesta?
Paying by card or in cash = Pagar con tarjeta o en efectivo
At the bakery = En la panadería
Buy bread and something sweet for breakfast. = Compra pan y algo dulce para el desayuno.
Names of what is on display = Los nombres de lo que hay en el mostrador
Asking for a quantity = Pedir una cantidad
Anything else? = ¿Algo más?
Taking the train = Viajar en tren
Buy a ticket and find the right platform. = Compra un billete y encuentra el andén.
One way or return = Ida, o ida y vuelta
Times of the day = Las horas del día
Asking for the platform = Preguntar por el andén
At the pharmacy = En la farmacia
Say what hurts and ask for something that helps. = Di qué te duele y pide algo que ayude.
Parts of the body = Las partes del cuerpo
It hurts here = Me duele aquí
How often should I take it? = ¿Cada cuánto lo tomo?
Talking about yesterday = Hablar de ayer
Tell someone what you did yesterday. = Cuenta lo que hiciste ayer.
Past forms of ten everyday verbs = El pasado de diez verbos cotidianos
First, then, in the end = Primero, luego, al final
Asking back = Devolver la pregunta
Correct the verb forms, let small slips pass. = Corrige los verbos y deja pasar los pequeños fallos.
Your job in two minutes = Tu trabajo en dos minutos
Say what you do and what you like about it. = Di a qué te dedicas y qué te gusta de ello.
Jobs and places of work = Profesiones y lugares de trabajo
A usual day = Un día normal
What you like about it = Lo que te gusta de ello
Say what a film is about and why it is worth seeing. = Di de qué trata una película y por qué vale la pena.
Kinds of films = Géneros de cine
It is about … = Trata de…
You should see it because … = Deberías verla porque…

A busy café = Una cafetería llena
You order a drink and a snack, and the waiter has run out of your first choice. = Pides algo de beber y de comer, y ya no queda lo que querías.
The lost booking = La reserva perdida
You arrive late at your hotel and the receptionist cannot find your booking. = Llegas tarde al hotel y en recepción no encuentran tu reserva.
The wrong size = La talla equivocada
You bring back a jacket that does not fit and would like another size. = Devuelves una chaqueta que no te queda bien y quieres otra talla.
A party full of strangers = Una fiesta de desconocidos
You know nobody at the party and start a conversation by the window. = No conoces a nadie en la fiesta y empiezas a hablar junto a la ventana.
The job interview = La entrevista de trabajo
You have ten minutes to show why you are right for the job. = Tienes diez minutos para demostrar que el puesto es para ti.
Pineapple on pizza = Piña en la pizza
You defend your favourite topping against a cook with strong opinions. = Defiendes tu ingrediente favorito ante un cocinero de ideas firmes.
A first date = La primera cita
You meet for a walk and find out what you have in common. = Quedáis para pasear y descubrís qué tenéis en común.
Ask for a better price = Pide un precio mejor
You found a lamp at the flea market and would like to pay less for it. = Has encontrado una lámpara en el rastro y te gustaría pagar menos.
Noise next door = Ruido en la casa de al lado
It is late, you have to get up early, and your neighbour has just discovered the drums. = Es tarde, madrugas, y tu vecino acaba de descubrir la batería.
Water the plants = Riega las plantas
You go away for a week and ask your neighbour to look after your plants. = Te vas una semana y pides a tu vecino que cuide tus plantas.
Nice to meet you = Encantado de conocerte
You say your name, where you are from and what you like. = Dices tu nombre, de dónde eres y qué te gusta.
The first evening class = La primera clase nocturna
You are a little late, and the teacher asks why you want to learn to paint. = Llegas un poco tarde, y te preguntan por qué quieres aprender a pintar.
Two tickets for tonight = Dos entradas para esta noche
The concert is almost sold out, and you would like to sit together. = Casi no quedan entradas, y queréis sentaros juntos.
A cold that stays = Un resfriado que no se va
You have been coughing for days and ask what helps. = Llevas días tosiendo y preguntas qué ayuda.

Customer = Cliente
Waiter = Camarero
Visitor = Visitante
Passer-by = Transeúnte
Stall owner = Vendedor
Guest = Huésped
Receptionist = Recepcionista
Host = Anfitrión
Friend = Amigo
New colleague = Colega nuevo
Colleague = Colega
Patient = Paciente
Doctor = Médico
Another guest = Otro invitado
Fan = Fan
Old friend = Viejo amigo
Shop assistant = Dependiente
Friend of the host = Amigo del anfitrión
Applicant = Candidato
Interviewer = Entrevistador
Pizza lover = Amante de la pizza
Pizza cook = Pizzero
You = Tú
Your date = Tu cita
Buyer = Comprador
Neighbour = Vecino
Student = Estudiante
Teacher = Profesor
Ticket seller = Taquillero
Pharmacist = Farmacéutico

You answered without long pauses. = Respondiste sin pausas largas.
Link two short sentences with “and” or “because”. = Une dos frases cortas con “y” o “porque”.
Your sentences were easy to follow. = Tus frases se entendían bien.
Listen to the endings of the verbs. = Fíjate en las terminaciones de los verbos.
You used words that fit the scene. = Usaste palabras adecuadas para la escena.
Save two new words and use them tomorrow. = Guarda dos palabras nuevas y úsalas mañana.
You kept the conversation going. = Mantuviste viva la conversación.
Ask a question back now and then. = Devuelve alguna pregunta de vez en cuando.
Your answers fit the questions. = Tus respuestas encajaban con las preguntas.
Add a detail: when, where or why. = Añade un detalle: cuándo, dónde o por qué.

Talk with people on your travels = Hablar con la gente en tus viajes
Order, ask for the way and make friends without a phrase book. = Pedir, preguntar el camino y hacer amigos sin un libro de frases.
Speak without fear = Hablar sin miedo
Short talks every day, until the first word comes by itself. = Charlas cortas cada día, hasta que la primera palabra salga sola.
Understand the answer = Entender la respuesta
Listen to natural speech and catch what matters. = Escuchar el habla natural y captar lo importante.

A small café = Un café pequeño
Order something to drink and to eat, and pay. = Pide algo de beber y de comer, y paga.
Phrases for the market = Frases para el mercado
Ask for fruit, understand the price and say what else you need. = Pide fruta, entiende el precio y di qué más necesitas.
How would you say “{text}”? = ¿Cómo se dice “{text}”?
This means: “{text}” = Significa: “{text}”
You could answer: {text} = Podrías responder: {text}
Brimo said: {text} = Brimo ha dicho: {text}
Take your time, and answer in your own words. = Tómate tu tiempo y responde con tus propias palabras.
“{text}” gives you a moment to think, and sounds natural. = “{text}” te da un momento para pensar y suena natural.
`

/**
 * Turns the table into pairs of English and Spanish once, when the module loads. `filter(Boolean)`
 * drops the empty lines that separate the groups, as well as those at the start and end; a line
 * holding only spaces would stay. The cast to a pair is not checked at run time, so each line
 * needs exactly one " = " with its spaces. A second one would cut the translation short, because
 * the maps below read just the first two parts. A line without one would have no translation at
 * all.
 */
const pairs = TEXTS.split('\n')
  .filter(Boolean)
  .map((line) => line.split(' = ') as [string, string])
/**
 * Keys are complete texts, compared with capitals, punctuation and curly quotes. "Order a coffee"
 * finds "Pide un café", but "Order a coffee." finds nothing and would stay English. An edit to a
 * course text elsewhere therefore needs the same edit on the left side of its line. If an English
 * text is listed twice, the later line wins, so one text cannot have two translations that depend
 * on where it appears.
 */
const spanish = new Map(pairs)
/**
 * The same pairs with their sides swapped, for the way back to English. This works only as long as
 * the Spanish texts differ from each other: if two English titles shared one translation, the
 * later line would win, and the earlier title would come back as the other one. Scenes and words
 * would then be looked up under the wrong title. Check the right side of the table for an equal
 * text before adding a line, even if the English text is new.
 */
const english = new Map(pairs.map(([text, translation]) => [translation, text]))

/** Translates the course texts in `content` if the learner's native language is Spanish. */
export function translateCourseTo<Content>(nativeLanguage: string | null | undefined, content: Content): Content {
  // Only the exact name "Spanish" leads to a translation; other languages, null and undefined get
  // the content as it is. Spanish learners receive a new copy, but everyone else receives the same
  // object that was passed in, so a caller that changes the result could change shared course
  // data. Templates have to pass through here before their placeholder is filled: "You could
  // answer: {text}" is in the table and becomes "Podrías responder: {text}", whereas the finished
  // sentence would not be found.
  return nativeLanguage === 'Spanish' ? replaceTexts(content, spanish) : content
}

/** Translates a course text that contains "{text}", and puts `text` in its place. */
export const fillCourseText = (nativeLanguage: string, template: string, text: string) =>
  translateCourseTo(nativeLanguage, template).replace('{text}', () => text)

/** Translates Spanish course texts back: the sandbox finds scenes and words by their English titles. */
export const translateCourseToEnglish = <Content>(content: Content): Content => replaceTexts(content, english)

/**
 * The round trip through JSON visits nested values without knowing the shape of the content. The
 * reviver sees values, not property names, so { title: 'Take the train', id: 3 } becomes { title:
 * 'Toma el tren', id: 3 }. Numbers, null, objects and arrays are not in the map and fall through
 * `??` unchanged; a bare string works too. A string is replaced only as a whole, but in whichever
 * field it stands. Content needs a JSON form: undefined properties and functions disappear, dates
 * become strings, and undefined itself makes `JSON.parse` throw.
 */
const replaceTexts = <Content>(content: Content, texts: Map<string, string>): Content =>
  JSON.parse(JSON.stringify(content), (_, value) => texts.get(value) ?? value)
