/** Twenty basic words in each language. Words at the same position are translations of each other. */
const ESSENTIALS = `
English: hello, good morning, thank you, please, yes, no, excuse me, goodbye, water, coffee, bread, friend, house, today, tomorrow, good, big, small, how much is it?, I don't understand
Spanish: hola, buenos días, gracias, por favor, sí, no, perdón, adiós, el agua, el café, el pan, el amigo, la casa, hoy, mañana, bueno, grande, pequeño, ¿cuánto cuesta?, no entiendo
French: salut, bonjour, merci, s'il vous plaît, oui, non, excusez-moi, au revoir, l'eau, le café, le pain, l'ami, la maison, aujourd'hui, demain, bon, grand, petit, c'est combien ?, je ne comprends pas
Korean: 안녕하세요, 좋은 아침이에요, 감사합니다, 부탁합니다, 네, 아니요, 실례합니다, 안녕히 가세요, 물, 커피, 빵, 친구, 집, 오늘, 내일, 좋다, 크다, 작다, 얼마예요?, 이해가 안 돼요
Japanese: こんにちは, おはようございます, ありがとう, おねがいします, はい, いいえ, すみません, さようなら, みず, コーヒー, パン, ともだち, いえ, きょう, あした, いい, おおきい, ちいさい, いくらですか, わかりません
Italian: ciao, buongiorno, grazie, per favore, sì, no, scusi, arrivederci, l'acqua, il caffè, il pane, l'amico, la casa, oggi, domani, buono, grande, piccolo, quanto costa?, non capisco
German: hallo, guten Morgen, danke, bitte, ja, nein, Entschuldigung, auf Wiedersehen, das Wasser, der Kaffee, das Brot, der Freund, das Haus, heute, morgen, gut, groß, klein, wie viel kostet das?, ich verstehe nicht
Portuguese: olá, bom dia, obrigado, por favor, sim, não, com licença, adeus, a água, o café, o pão, o amigo, a casa, hoje, amanhã, bom, grande, pequeno, quanto custa?, não entendo
Chinese: 你好, 早上好, 谢谢, 请, 是, 不, 不好意思, 再见, 水, 咖啡, 面包, 朋友, 房子, 今天, 明天, 好, 大, 小, 多少钱？, 我不明白
Dutch: hallo, goedemorgen, dank je, alsjeblieft, ja, nee, pardon, tot ziens, het water, de koffie, het brood, de vriend, het huis, vandaag, morgen, goed, groot, klein, hoeveel kost het?, ik begrijp het niet
Greek: γεια σας, καλημέρα, ευχαριστώ, παρακαλώ, ναι, όχι, συγγνώμη, αντίο, το νερό, ο καφές, το ψωμί, ο φίλος, το σπίτι, σήμερα, αύριο, καλός, μεγάλος, μικρός, πόσο κάνει;, δεν καταλαβαίνω
Turkish: merhaba, günaydın, teşekkür ederim, lütfen, evet, hayır, affedersiniz, hoşça kal, su, kahve, ekmek, arkadaş, ev, bugün, yarın, iyi, büyük, küçük, ne kadar?, anlamıyorum
Polish: cześć, dzień dobry, dziękuję, proszę, tak, nie, przepraszam, do widzenia, woda, kawa, chleb, przyjaciel, dom, dzisiaj, jutro, dobry, duży, mały, ile to kosztuje?, nie rozumiem
Swedish: hej, god morgon, tack, snälla, ja, nej, ursäkta, hej då, vatten, kaffe, bröd, vän, hus, idag, imorgon, bra, stor, liten, vad kostar det?, jag förstår inte
Norwegian: hei, god morgen, takk, vær så snill, ja, nei, unnskyld, ha det, vann, kaffe, brød, venn, hus, i dag, i morgen, bra, stor, liten, hva koster det?, jeg forstår ikke
Danish: hej, godmorgen, tak, vær så venlig, ja, nej, undskyld, farvel, vand, kaffe, brød, ven, hus, i dag, i morgen, god, stor, lille, hvad koster det?, jeg forstår ikke
Russian: здравствуйте, доброе утро, спасибо, пожалуйста, да, нет, извините, до свидания, вода, кофе, хлеб, друг, дом, сегодня, завтра, хороший, большой, маленький, сколько это стоит?, я не понимаю
Ukrainian: привіт, доброго ранку, дякую, будь ласка, так, ні, вибачте, до побачення, вода, кава, хліб, друг, будинок, сьогодні, завтра, добрий, великий, малий, скільки це коштує?, я не розумію
Arabic: مرحبا, صباح الخير, شكرا, من فضلك, نعم, لا, عفوا, مع السلامة, ماء, قهوة, خبز, صديق, بيت, اليوم, غدا, جيد, كبير, صغير, بكم هذا؟, لا أفهم
Hebrew: שלום, בוקר טוב, תודה, בבקשה, כן, לא, סליחה, להתראות, מים, קפה, לחם, חבר, בית, היום, מחר, טוב, גדול, קטן, כמה זה עולה?, אני לא מבין
Persian: سلام, صبح بخیر, ممنون, لطفا, بله, نه, ببخشید, خداحافظ, آب, قهوه, نان, دوست, خانه, امروز, فردا, خوب, بزرگ, کوچک, چند است؟, نمی‌فهمم
Hindi: नमस्ते, सुप्रभात, धन्यवाद, कृपया, हाँ, नहीं, माफ़ कीजिए, अलविदा, पानी, कॉफ़ी, रोटी, दोस्त, घर, आज, कल, अच्छा, बड़ा, छोटा, यह कितने का है?, मैं नहीं समझा
Thai: สวัสดี, อรุณสวัสดิ์, ขอบคุณ, กรุณา, ใช่, ไม่, ขอโทษ, ลาก่อน, น้ำ, กาแฟ, ขนมปัง, เพื่อน, บ้าน, วันนี้, พรุ่งนี้, ดี, ใหญ่, เล็ก, เท่าไหร่, ไม่เข้าใจ
Vietnamese: xin chào, chào buổi sáng, cảm ơn, làm ơn, vâng, không, xin lỗi, tạm biệt, nước, cà phê, bánh mì, bạn, nhà, hôm nay, ngày mai, tốt, lớn, nhỏ, bao nhiêu tiền?, tôi không hiểu
Indonesian: halo, selamat pagi, terima kasih, tolong, ya, tidak, permisi, selamat tinggal, air, kopi, roti, teman, rumah, hari ini, besok, baik, besar, kecil, berapa harganya?, saya tidak mengerti`

const columns = new Map(
  ESSENTIALS.trim()
    .split('\n')
    .map((line) => line.split(': ') as [string, string])
    .map(([language, words]) => [language, words.split(', ')]),
)

/** Returns the basic words of `language`, each with its translation into `nativeLanguage`. */
export function essentials(language: string, nativeLanguage: string) {
  const translations = columns.get(nativeLanguage) ?? (columns.get('English') as string[])
  return (columns.get(language) ?? []).map((text, index) => ({ text, translation: translations[index] ?? text }))
}
