/** Twenty basic words in each language. Words at the same position are translations of each other. */
const ESSENTIALS = `
English: hello, good morning, thank you, please, yes, no, excuse me, goodbye, water, coffee, bread, friend, house, today, tomorrow, good, big, small, how much is it?, I don't understand
Spanish: hola, buenos días, gracias, por favor, sí, no, perdón, adiós, el agua, el café, el pan, el amigo, la casa, hoy, mañana, bueno, grande, pequeño, ¿cuánto cuesta?, no entiendo
French: salut, bonjour, merci, s'il vous plaît, oui, non, excusez-moi, au revoir, l'eau, le café, le pain, l'ami, la maison, aujourd'hui, demain, bon, grand, petit, c'est combien ?, je ne comprends pas
Korean: 안녕하세요, 좋은 아침이에요, 감사합니다, 부탁합니다, 네, 아니요, 실례합니다, 안녕히 가세요, 물, 커피, 빵, 친구, 집, 오늘, 내일, 좋다, 크다, 작다, 얼마예요?, 이해가 안 돼요
Italian: ciao, buongiorno, grazie, per favore, sì, no, scusi, arrivederci, l'acqua, il caffè, il pane, l'amico, la casa, oggi, domani, buono, grande, piccolo, quanto costa?, non capisco
German: hallo, guten Morgen, danke, bitte, ja, nein, Entschuldigung, auf Wiedersehen, das Wasser, der Kaffee, das Brot, der Freund, das Haus, heute, morgen, gut, groß, klein, wie viel kostet das?, ich verstehe nicht
Portuguese: olá, bom dia, obrigado, por favor, sim, não, com licença, adeus, a água, o café, o pão, o amigo, a casa, hoje, amanhã, bom, grande, pequeno, quanto custa?, não entendo`

const columns = new Map(
  ESSENTIALS.trim()
    .split('\n')
    .map((line) => line.split(': ') as [string, string])
    .map(([language, words]) => [language, words.split(', ')]),
)

/** Returns the basic words of `language`, each with its translation into `nativeLanguage` if that is another language. */
export function essentials(language: string, nativeLanguage: string) {
  const translations = language === nativeLanguage ? [] : (columns.get(nativeLanguage) ?? [])
  return (columns.get(language) ?? []).map((text, index) => ({ text, translation: translations[index] ?? null }))
}
