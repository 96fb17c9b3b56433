/** Words by objective. Each line: Spanish | English | example sentence | its translation. */
export const spanish: Record<string, string> = {
  'Introduce yourself': `
    me llamo | my name is | Hola, me llamo Ana. | Hi, my name is Ana.
    encantado | pleased to meet you | Encantado de conocerte. | Pleased to meet you.
    vivir | to live | Vivo en el tercer piso. | I live on the third floor.
    ¿De dónde eres? | Where are you from? | ¿De dónde eres, de aquí? | Where are you from, from here?
    el vecino | neighbour | Soy tu nuevo vecino. | I am your new neighbour.`,
  'Order a coffee': `
    el café | coffee | Un café con leche, por favor. | A coffee with milk, please.
    la leche | milk | Lo quiero sin leche. | I would like it without milk.
    para llevar | to take away | Es para llevar. | It is to take away.
    la cuenta | the bill | La cuenta, por favor. | The bill, please.
    ¿Algo más? | Anything else? | ¿Algo más? Nada más, gracias. | Anything else? Nothing else, thanks.`,
  'Buy fruit at the market': `
    la manzana | apple | Las manzanas están muy dulces. | The apples are very sweet.
    la naranja | orange | Quiero cuatro naranjas. | I would like four oranges.
    medio kilo | half a kilo | Medio kilo de fresas, por favor. | Half a kilo of strawberries, please.
    ¿Cuánto cuesta? | How much is it? | ¿Cuánto cuesta el melón? | How much is the melon?
    maduro | ripe | Este plátano está maduro. | This banana is ripe.`,
  'Ask for directions': `
    a la derecha | on the right | El museo está a la derecha. | The museum is on the right.
    a la izquierda | on the left | Gira a la izquierda. | Turn left.
    todo recto | straight on | Sigue todo recto. | Go straight on.
    cerca | near | ¿Está cerca de aquí? | Is it near here?
    la esquina | corner | Hay un banco en la esquina. | There is a bank on the corner.`,
  'Check in at a hotel': `
    la reserva | booking | Tengo una reserva para dos noches. | I have a booking for two nights.
    la habitación | room | La habitación da al mar. | The room faces the sea.
    la llave | key | Aquí tiene la llave. | Here is your key.
    el desayuno | breakfast | El desayuno es a las ocho. | Breakfast is at eight.
    la maleta | suitcase | Mi maleta es muy pesada. | My suitcase is very heavy.`,
  'Take the train': `
    el billete | ticket | Un billete de ida y vuelta. | A return ticket.
    el andén | platform | El tren sale del andén dos. | The train leaves from platform two.
    la salida | departure | La salida es a las diez. | The departure is at ten.
    el asiento | seat | ¿Está libre este asiento? | Is this seat free?`,
  'Make plans with a friend': `
    quedar | to meet up | ¿Quedamos el sábado? | Shall we meet up on Saturday?
    el fin de semana | weekend | ¿Qué haces el fin de semana? | What are you doing at the weekend?
    me apetece | I feel like | Me apetece ir al cine. | I feel like going to the cinema.
    ¿A qué hora? | At what time? | ¿A qué hora nos vemos? | At what time shall we meet?
    la idea | idea | ¡Qué buena idea! | What a good idea!`,
  'Talk about your day': `
    cansado | tired | Estoy un poco cansado. | I am a little tired.
    trabajar | to work | Hoy he trabajado mucho. | I have worked a lot today.
    tranquilo | calm | Ha sido un día tranquilo. | It has been a calm day.
    por la tarde | in the afternoon | Por la tarde fui al parque. | In the afternoon I went to the park.`,
  'Cook dinner together': `
    la cebolla | onion | Corta la cebolla, por favor. | Cut the onion, please.
    el aceite | oil | Pon un poco de aceite. | Put in a little oil.
    mezclar | to mix | Ahora hay que mezclar todo. | Now everything has to be mixed.
    tengo hambre | I am hungry | ¡Tengo mucha hambre! | I am very hungry!`,
  'Say what you do': `
    el trabajo | job | Me gusta mi trabajo. | I like my job.
    la empresa | company | Es una empresa pequeña. | It is a small company.
    me dedico a | I work in | Me dedico al diseño. | I work in design.
    el equipo | team | Mi equipo es muy simpático. | My team is very nice.`,
  'Arrange a meeting': `
    la reunión | meeting | La reunión es el martes. | The meeting is on Tuesday.
    libre | free | ¿Estás libre a las tres? | Are you free at three?
    mejor mañana | better tomorrow | Hoy no puedo, mejor mañana. | I can't today, better tomorrow.
    de acuerdo | agreed | De acuerdo, a las once. | Agreed, at eleven.`,
  'Ask a colleague for help': `
    ayudar | to help | ¿Me puedes ayudar? | Can you help me?
    no funciona | it does not work | La impresora no funciona. | The printer does not work.
    el problema | problem | Tengo un pequeño problema. | I have a small problem.
    muchas gracias | thank you very much | Muchas gracias por tu ayuda. | Thank you very much for your help.`,
  'Describe your home': `
    la cocina | kitchen | La cocina es pequeña. | The kitchen is small.
    la ventana | window | Hay una ventana grande. | There is a large window.
    el dormitorio | bedroom | El dormitorio está arriba. | The bedroom is upstairs.
    luminoso | bright | El salón es muy luminoso. | The living room is very bright.`,
  'Meet the neighbours': `
    la planta | plant | ¿Puedes regar mis plantas? | Can you water my plants?
    el favor | favour | ¿Me haces un favor? | Will you do me a favour?
    el ruido | noise | Perdona el ruido de ayer. | Sorry about the noise yesterday.
    claro que sí | of course | Claro que sí, sin problema. | Of course, no problem.`,
  'Go to the pharmacy': `
    me duele | it hurts | Me duele la garganta. | My throat hurts.
    la garganta | throat | Tengo la garganta roja. | My throat is red.
    la pastilla | pill | Una pastilla por la noche. | One pill at night.
    desde ayer | since yesterday | Me duele desde ayer. | It has hurt since yesterday.`,
  'Say what happened yesterday': `
    ayer | yesterday | Ayer fui a la playa. | Yesterday I went to the beach.
    de repente | suddenly | De repente empezó a llover. | Suddenly it began to rain.
    perder | to lose | Perdí el autobús. | I missed the bus.
    al final | in the end | Al final todo salió bien. | In the end everything went well.`,
  'Recommend a film': `
    la película | film | Es una película divertida. | It is a funny film.
    trata de | it is about | Trata de dos hermanos. | It is about two brothers.
    el actor | actor | El actor es buenísimo. | The actor is excellent.
    vale la pena | it is worth it | Vale la pena verla. | It is worth seeing.`,
  'Remember a holiday': `
    la playa | beach | La playa estaba vacía. | The beach was empty.
    el recuerdo | memory | Es un recuerdo bonito. | It is a lovely memory.
    el verano | summer | Aquel verano hizo mucho calor. | That summer was very hot.
    nunca | never | Nunca lo olvidaré. | I will never forget it.`,
}
