/*
 * Contains a first conversation between a new employee and the person at the next desk, in seven
 * languages. Each exchange goes through `line`, which gives the tutor the text before " | " and
 * the learner the text after it. The tutor reacts to the scripted answers, so the four lines form
 * one chain: profession, what the learner likes about it, the start of the day, and the welcome.
 */
import { line, type Scene } from '../script.ts'

export const work: Scene = {
  fits: /what you do|job|work|career|office\b|business/i,
  lines: [
    line({
      en: 'Hi, you are new here, aren’t you? I sit at the next desk. What do you do? | I work with computers.',
      es: 'Hola, eres nuevo aquí, ¿verdad? Yo trabajo en la mesa de al lado. ¿A qué te dedicas? | Trabajo con ordenadores.',
      fr: 'Salut, tu es nouveau ici, non ? Je travaille au bureau d’à côté. Que fais-tu dans la vie ? | Je travaille dans l’informatique.',
      de: 'Hallo, du bist neu hier, oder? Ich sitze am Tisch nebenan. Was machst du beruflich? | Ich arbeite mit Computern.',
      it: 'Ciao, sei nuovo qui, vero? Io sono alla scrivania accanto. Che lavoro fai? | Lavoro con i computer.',
      pt: 'Oi, você é novo aqui, não é? Eu fico na mesa ao lado. O que você faz? | Trabalho com computadores.',
      ko: '안녕하세요, 새로 왔지요? 저는 옆자리에서 일해요. 무슨 일을 해요? | 컴퓨터로 일해요.',
    }),
    line({
      en: 'Then I know whom to ask! What do you like about your work? | I like solving problems with other people.',
      es: '¡Entonces ya sé a quién preguntar! ¿Qué te gusta de tu trabajo? | Me gusta resolver problemas con otras personas.',
      fr: 'Alors je sais à qui demander ! Qu’est-ce qui te plaît dans ton travail ? | J’aime résoudre des problèmes avec les autres.',
      de: 'Dann weiß ich, wen ich frage! Was gefällt dir an deiner Arbeit? | Ich löse gern Probleme mit anderen.',
      it: 'Allora so a chi chiedere! Che cosa ti piace del tuo lavoro? | Mi piace risolvere problemi con gli altri.',
      pt: 'Então já sei a quem perguntar! Do que você gosta no seu trabalho? | Gosto de resolver problemas com outras pessoas.',
      ko: '그럼 누구에게 물어볼지 알겠어요! 일에서 무엇이 좋아요? | 다른 사람들과 문제를 푸는 것이 좋아요.',
    }),
    line({
      en: 'That is a good answer. And when do you start in the morning? | I start at nine, after a coffee.',
      es: 'Buena respuesta. ¿Y a qué hora empiezas por la mañana? | Empiezo a las nueve, después de un café.',
      fr: 'Bonne réponse. Et tu commences à quelle heure le matin ? | Je commence à neuf heures, après un café.',
      de: 'Gute Antwort. Und wann fängst du morgens an? | Ich fange um neun an, nach einem Kaffee.',
      it: 'Bella risposta. E a che ora cominci la mattina? | Comincio alle nove, dopo un caffè.',
      pt: 'Boa resposta. E a que horas você começa de manhã? | Começo às nove, depois de um café.',
      ko: '좋은 대답이에요. 아침에 몇 시에 시작해요? | 커피를 마시고 아홉 시에 시작해요.',
    }),
    line({
      en: 'Coffee first: we will get on very well! Welcome to the team. | Thank you, I am happy to be here.',
      es: 'Primero el café: ¡nos vamos a llevar muy bien! Bienvenido al equipo. | Gracias, me alegro de estar aquí.',
      fr: 'Le café d’abord : on va bien s’entendre ! Bienvenue dans l’équipe. | Merci, je suis content d’être ici.',
      de: 'Erst Kaffee: Wir werden uns gut verstehen! Willkommen im Team. | Danke, ich freue mich, hier zu sein.',
      it: 'Prima il caffè: andremo molto d’accordo! Benvenuto nella squadra. | Grazie, sono contento di essere qui.',
      pt: 'Primeiro o café: vamos nos dar muito bem! Bem-vindo à equipe. | Obrigado, estou feliz de estar aqui.',
      ko: '커피가 먼저네요, 우리 잘 지낼 것 같아요! 팀에 온 것을 환영해요. | 고마워요, 여기 와서 기뻐요.',
    }),
  ],
}
