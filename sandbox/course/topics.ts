import { readTable } from './readTable.ts'

/** Topics of the free chat. Each has a lesson and a roleplay. */
export const libraryTopics = readTable(
  ['icon', 'category', 'title', 'lessonFocus', 'roleplayScenario', 'roleplayUserRole', 'roleplayAiRole'],
  `
  coffee | core | At the café | Order drinks and snacks politely. | A full café, and your favourite cake is almost gone. | Customer | Waiter
  map | core | Find the way | Ask for the way and understand the answer. | You are lost in the old town and stop a passer-by. | Visitor | Passer-by
  market | core | Food shopping | Name fruit and vegetables and ask for prices. | The market is about to close and prices are falling. | Customer | Stall owner
  suitcase | core | Hotel and travel | Check in, ask about the room and about breakfast. | Your room is not ready and you have a suitcase with you. | Guest | Receptionist
  home | life | Your home | Describe rooms and where things are. | You show a friend your new flat on the phone. | Host | Friend
  work | life | A day at work | Say what you do and how your day goes. | It is your first day in a new office. | New colleague | Colleague
  health | life | Feeling unwell | Say what hurts and understand advice. | You have had a cough for three days and see a doctor. | Patient | Doctor
  party | social | Meeting people | Start a conversation and keep it going. | You know nobody at a birthday party. | Guest | Another guest
  film | social | Films and series | Say what you like watching, and why. | Two friends, one sofa, and no agreement on a film. | Friend | Friend
  music | social | Music and concerts | Talk about music that you love. | You have a spare ticket for tonight. | Fan | Old friend`,
).map((topic, index) => ({
  id: index + 1,
  slug: topic.title.toLowerCase().replaceAll(' ', '-'),
  ...topic,
  lessonPreview: topic.lessonFocus,
  roleplayPreview: topic.roleplayScenario,
  displayOrder: index + 1,
}))
