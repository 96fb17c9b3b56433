import type { Scene } from '../script.ts'

export const work: Scene = {
  fits: /what you do|job|work|career|office\b|business/i,
  lines: [
    {
      tutor: {
        en: 'Hi, you are new here, aren’t you? I sit at the next desk. What do you do?',
        es: 'Hola, eres nuevo aquí, ¿verdad? Yo trabajo en la mesa de al lado. ¿A qué te dedicas?',
        fr: 'Salut, tu es nouveau ici, non ? Je travaille au bureau d’à côté. Que fais-tu dans la vie ?',
        de: 'Hallo, du bist neu hier, oder? Ich sitze am Tisch nebenan. Was machst du beruflich?',
        it: 'Ciao, sei nuovo qui, vero? Io sono alla scrivania accanto. Che lavoro fai?',
        pt: 'Oi, você é novo aqui, não é? Eu fico na mesa ao lado. O que você faz?',
        ko: '안녕하세요, 새로 왔지요? 저는 옆자리에서 일해요. 무슨 일을 해요?',
      },
      learner: {
        en: 'I work with computers.',
        es: 'Trabajo con ordenadores.',
        fr: 'Je travaille dans l’informatique.',
        de: 'Ich arbeite mit Computern.',
        it: 'Lavoro con i computer.',
        pt: 'Trabalho com computadores.',
        ko: '컴퓨터로 일해요.',
      },
    },
    {
      tutor: {
        en: 'Then I know whom to ask! What do you like about your work?',
        es: '¡Entonces ya sé a quién preguntar! ¿Qué te gusta de tu trabajo?',
        fr: 'Alors je sais à qui demander ! Qu’est-ce qui te plaît dans ton travail ?',
        de: 'Dann weiß ich, wen ich frage! Was gefällt dir an deiner Arbeit?',
        it: 'Allora so a chi chiedere! Che cosa ti piace del tuo lavoro?',
        pt: 'Então já sei a quem perguntar! Do que você gosta no seu trabalho?',
        ko: '그럼 누구에게 물어볼지 알겠어요! 일에서 무엇이 좋아요?',
      },
      learner: {
        en: 'I like solving problems with other people.',
        es: 'Me gusta resolver problemas con otras personas.',
        fr: 'J’aime résoudre des problèmes avec les autres.',
        de: 'Ich löse gern Probleme mit anderen.',
        it: 'Mi piace risolvere problemi con gli altri.',
        pt: 'Gosto de resolver problemas com outras pessoas.',
        ko: '다른 사람들과 문제를 푸는 것이 좋아요.',
      },
    },
    {
      tutor: {
        en: 'That is a good answer. And when do you start in the morning?',
        es: 'Buena respuesta. ¿Y a qué hora empiezas por la mañana?',
        fr: 'Bonne réponse. Et tu commences à quelle heure le matin ?',
        de: 'Gute Antwort. Und wann fängst du morgens an?',
        it: 'Bella risposta. E a che ora cominci la mattina?',
        pt: 'Boa resposta. E a que horas você começa de manhã?',
        ko: '좋은 대답이에요. 아침에 몇 시에 시작해요?',
      },
      learner: {
        en: 'I start at nine, after a coffee.',
        es: 'Empiezo a las nueve, después de un café.',
        fr: 'Je commence à neuf heures, après un café.',
        de: 'Ich fange um neun an, nach einem Kaffee.',
        it: 'Comincio alle nove, dopo un caffè.',
        pt: 'Começo às nove, depois de um café.',
        ko: '커피를 마시고 아홉 시에 시작해요.',
      },
    },
    {
      tutor: {
        en: 'Coffee first: we will get on very well! Welcome to the team.',
        es: 'Primero el café: ¡nos vamos a llevar muy bien! Bienvenido al equipo.',
        fr: 'Le café d’abord : on va bien s’entendre ! Bienvenue dans l’équipe.',
        de: 'Erst Kaffee: Wir werden uns gut verstehen! Willkommen im Team.',
        it: 'Prima il caffè: andremo molto d’accordo! Benvenuto nella squadra.',
        pt: 'Primeiro o café: vamos nos dar muito bem! Bem-vindo à equipe.',
        ko: '커피가 먼저네요, 우리 잘 지낼 것 같아요! 팀에 온 것을 환영해요.',
      },
      learner: {
        en: 'Thank you, I am happy to be here.',
        es: 'Gracias, me alegro de estar aquí.',
        fr: 'Merci, je suis content d’être ici.',
        de: 'Danke, ich freue mich, hier zu sein.',
        it: 'Grazie, sono contento di essere qui.',
        pt: 'Obrigado, estou feliz de estar aqui.',
        ko: '고마워요, 여기 와서 기뻐요.',
      },
    },
  ],
}
