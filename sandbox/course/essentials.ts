/**
 * Supplies a small vocabulary in seven languages, stored as text tables that are read by position.
 * The index of a language in this list is also its column in each line of the tables: "Korean" has
 * index 3, so the line for "coffee" gives 커피, the fourth entry. Reordering the list, or adding a
 * language, therefore means changing each line in the same way. The tables are keyed by the
 * English titles of the objectives in the chapters. Entries are separated by a bar with spaces,
 * and lines start with a line break and indentation, which are not part of the words.
 */
export const LANGUAGES = ['English', 'Spanish', 'French', 'Korean', 'Italian', 'German', 'Portuguese']

/** Five basic words for each objective. Each line has the same word in all `LANGUAGES`. */
export const ESSENTIALS = {
  'Introduce yourself': `
    hello | hola | salut | 안녕하세요 | ciao | hallo | olá
    my name is | me llamo | je m'appelle | 제 이름은 | mi chiamo | ich heiße | meu nome é
    pleased to meet you | encantado | enchanté | 반갑습니다 | piacere | freut mich | prazer
    friend | el amigo | l'ami | 친구 | l'amico | der Freund | o amigo
    goodbye | adiós | au revoir | 안녕히 가세요 | arrivederci | auf Wiedersehen | tchau`,
  'Order a coffee': `
    coffee | el café | le café | 커피 | il caffè | der Kaffee | o café
    water | el agua | l'eau | 물 | l'acqua | das Wasser | a água
    please | por favor | s'il vous plaît | 부탁합니다 | per favore | bitte | por favor
    thank you | gracias | merci | 감사합니다 | grazie | danke | obrigado
    the bill | la cuenta | l'addition | 계산서 | il conto | die Rechnung | a conta`,
  'Buy fruit at the market': `
    apple | la manzana | la pomme | 사과 | la mela | der Apfel | a maçã
    bread | el pan | le pain | 빵 | il pane | das Brot | o pão
    cheese | el queso | le fromage | 치즈 | il formaggio | der Käse | o queijo
    bag | la bolsa | le sac | 봉투 | il sacchetto | die Tüte | a sacola
    how much is it? | ¿cuánto cuesta? | c'est combien ? | 얼마예요? | quanto costa? | wie viel kostet das? | quanto custa?`,
  'Ask for directions': `
    excuse me | perdón | excusez-moi | 실례합니다 | scusi | Entschuldigung | com licença
    on the left | a la izquierda | à gauche | 왼쪽에 | a sinistra | links | à esquerda
    on the right | a la derecha | à droite | 오른쪽에 | a destra | rechts | à direita
    near | cerca | près | 가까이 | vicino | nah | perto
    I don't understand | no entiendo | je ne comprends pas | 이해가 안 돼요 | non capisco | ich verstehe nicht | não entendo`,
  'Check in at a hotel': `
    room | la habitación | la chambre | 방 | la camera | das Zimmer | o quarto
    key | la llave | la clé | 열쇠 | la chiave | der Schlüssel | a chave
    breakfast | el desayuno | le petit-déjeuner | 아침 식사 | la colazione | das Frühstück | o café da manhã
    night | la noche | la nuit | 밤 | la notte | die Nacht | a noite
    suitcase | la maleta | la valise | 여행 가방 | la valigia | der Koffer | a mala`,
  'Take the train': `
    ticket | el billete | le billet | 표 | il biglietto | die Fahrkarte | a passagem
    train | el tren | le train | 기차 | il treno | der Zug | o trem
    platform | el andén | le quai | 승강장 | il binario | das Gleis | a plataforma
    station | la estación | la gare | 역 | la stazione | der Bahnhof | a estação
    seat | el asiento | la place | 자리 | il posto | der Platz | o lugar`,
  'Make plans with a friend': `
    today | hoy | aujourd'hui | 오늘 | oggi | heute | hoje
    tomorrow | mañana | demain | 내일 | domani | morgen | amanhã
    weekend | el fin de semana | le week-end | 주말 | il fine settimana | das Wochenende | o fim de semana
    cinema | el cine | le cinéma | 영화관 | il cinema | das Kino | o cinema
    yes | sí | oui | 네 | sì | ja | sim`,
  'Talk about your day': `
    good morning | buenos días | bonjour | 좋은 아침이에요 | buongiorno | guten Morgen | bom dia
    day | el día | le jour | 하루 | il giorno | der Tag | o dia
    to work | trabajar | travailler | 일하다 | lavorare | arbeiten | trabalhar
    to read | leer | lire | 읽다 | leggere | lesen | ler
    good | bueno | bon | 좋다 | buono | gut | bom`,
  'Cook dinner together': `
    to cook | cocinar | cuisiner | 요리하다 | cucinare | kochen | cozinhar
    onion | la cebolla | l'oignon | 양파 | la cipolla | die Zwiebel | a cebola
    salt | la sal | le sel | 소금 | il sale | das Salz | o sal
    knife | el cuchillo | le couteau | 칼 | il coltello | das Messer | a faca
    I am hungry | tengo hambre | j'ai faim | 배고파요 | ho fame | ich habe Hunger | estou com fome`,
  'Say what you do': `
    work | el trabajo | le travail | 일 | il lavoro | die Arbeit | o trabalho
    colleague | el colega | le collègue | 동료 | il collega | der Kollege | o colega
    team | el equipo | l'équipe | 팀 | la squadra | das Team | a equipe
    office | la oficina | le bureau | 사무실 | l'ufficio | das Büro | o escritório
    computer | el ordenador | l'ordinateur | 컴퓨터 | il computer | der Computer | o computador`,
  'Arrange a meeting': `
    meeting | la reunión | la réunion | 회의 | la riunione | die Besprechung | a reunião
    week | la semana | la semaine | 주 | la settimana | die Woche | a semana
    hour | la hora | l'heure | 시간 | l'ora | die Stunde | a hora
    calendar | la agenda | l'agenda | 달력 | l'agenda | der Kalender | a agenda
    no | no | non | 아니요 | no | nein | não`,
  'Ask a colleague for help': `
    help | la ayuda | l'aide | 도움 | l'aiuto | die Hilfe | a ajuda
    problem | el problema | le problème | 문제 | il problema | das Problem | o problema
    printer | la impresora | l'imprimante | 프린터 | la stampante | der Drucker | a impressora
    paper | el papel | le papier | 종이 | la carta | das Papier | o papel
    light | la luz | la lumière | 불 | la luce | das Licht | a luz`,
  'Describe your home': `
    flat | el piso | l'appartement | 아파트 | l'appartamento | die Wohnung | o apartamento
    kitchen | la cocina | la cuisine | 부엌 | la cucina | die Küche | a cozinha
    window | la ventana | la fenêtre | 창문 | la finestra | das Fenster | a janela
    door | la puerta | la porte | 문 | la porta | die Tür | a porta
    small | pequeño | petit | 작다 | piccolo | klein | pequeno`,
  'Meet the neighbours': `
    neighbour | el vecino | le voisin | 이웃 | il vicino | der Nachbar | o vizinho
    music | la música | la musique | 음악 | la musica | die Musik | a música
    plant | la planta | la plante | 식물 | la pianta | die Pflanze | a planta
    holiday | las vacaciones | les vacances | 휴가 | le vacanze | der Urlaub | as férias
    kind | amable | gentil | 친절하다 | gentile | nett | gentil`,
  'Go to the pharmacy': `
    it hurts | me duele | ça fait mal | 아파요 | mi fa male | es tut weh | dói
    throat | la garganta | la gorge | 목 | la gola | der Hals | a garganta
    fever | la fiebre | la fièvre | 열 | la febbre | das Fieber | a febre
    tea | el té | le thé | 차 | il tè | der Tee | o chá
    honey | la miel | le miel | 꿀 | il miele | der Honig | o mel`,
  'Say what happened yesterday': `
    yesterday | ayer | hier | 어제 | ieri | gestern | ontem
    park | el parque | le parc | 공원 | il parco | der Park | o parque
    dog | el perro | le chien | 개 | il cane | der Hund | o cachorro
    hat | el sombrero | le chapeau | 모자 | il cappello | der Hut | o chapéu
    story | la historia | l'histoire | 이야기 | la storia | die Geschichte | a história`,
  'Recommend a film': `
    film | la película | le film | 영화 | il film | der Film | o filme
    bear | el oso | l'ours | 곰 | l'orso | der Bär | o urso
    city | la ciudad | la ville | 도시 | la città | die Stadt | a cidade
    family | la familia | la famille | 가족 | la famiglia | die Familie | a família
    funny | divertido | drôle | 재미있다 | divertente | lustig | engraçado`,
  'Remember a holiday': `
    beach | la playa | la plage | 해변 | la spiaggia | der Strand | a praia
    island | la isla | l'île | 섬 | l'isola | die Insel | a ilha
    sea | el mar | la mer | 바다 | il mare | das Meer | o mar
    ice cream | el helado | la glace | 아이스크림 | il gelato | das Eis | o sorvete
    trip | el viaje | le voyage | 여행 | il viaggio | die Reise | a viagem`,
}
