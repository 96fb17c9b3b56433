/** Words by objective. Each line: French | English | example sentence | its translation. */
export const french: Record<string, string> = {
  'Introduce yourself': `
    je m'appelle | my name is | Bonjour, je m'appelle Léa. | Hello, my name is Léa.
    enchanté | pleased to meet you | Enchanté de vous rencontrer. | Pleased to meet you.
    habiter | to live | J'habite au troisième étage. | I live on the third floor.
    le voisin | neighbour | Je suis votre nouveau voisin. | I am your new neighbour.`,
  'Order a coffee': `
    le café | coffee | Un café, s'il vous plaît. | A coffee, please.
    le lait | milk | Je le voudrais sans lait. | I would like it without milk.
    à emporter | to take away | C'est à emporter. | It is to take away.
    l'addition | the bill | L'addition, s'il vous plaît. | The bill, please.`,
  'Buy fruit at the market': `
    la pomme | apple | Les pommes sont très sucrées. | The apples are very sweet.
    la fraise | strawberry | Une barquette de fraises, merci. | A punnet of strawberries, thanks.
    C'est combien ? | How much is it? | C'est combien, le melon ? | How much is the melon?
    mûr | ripe | Cette poire est mûre. | This pear is ripe.`,
  'Ask for directions': `
    à droite | on the right | Le musée est à droite. | The museum is on the right.
    à gauche | on the left | Tournez à gauche. | Turn left.
    tout droit | straight on | Continuez tout droit. | Go straight on.
    près d'ici | near here | Est-ce près d'ici ? | Is it near here?`,
  'Check in at a hotel': `
    la réservation | booking | J'ai une réservation pour deux nuits. | I have a booking for two nights.
    la chambre | room | La chambre donne sur la mer. | The room faces the sea.
    la clé | key | Voici votre clé. | Here is your key.
    le petit déjeuner | breakfast | Le petit déjeuner est à huit heures. | Breakfast is at eight.`,
  'Make plans with a friend': `
    se voir | to meet | On se voit samedi ? | Shall we meet on Saturday?
    le week-end | weekend | Tu fais quoi ce week-end ? | What are you doing this weekend?
    j'ai envie de | I feel like | J'ai envie d'aller au cinéma. | I feel like going to the cinema.
    à quelle heure | at what time | On se retrouve à quelle heure ? | At what time shall we meet?`,
}
