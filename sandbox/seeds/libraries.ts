/*
 * Holds the seed content of the two libraries, lessons and roleplays, as plain text tables and
 * turns them into rows ready to store. `readTable` splits each line into the named fields, and the
 * `map` calls add what the text leaves out: an id and an order, both counted from the position in
 * the table. The Spanish rows at the end are derived from these finished rows, so they carry the
 * same ids and need no table of their own.
 */
import { translateCourseTo } from '../course/inSpanish.ts'
import { readTable } from '../course/readTable.ts'

/** Lessons that learners can start independently of their plan. */
export const lessonLibrary = readTable(
  ['emoji', 'title', 'category', 'goal', 'overview', 'instructions'],
  `
  👋 | Say hello and goodbye | Beginner | Greet someone, ask how they are and say goodbye. | Greetings through the day; How are you?; Saying goodbye
  🔢 | Numbers and prices | Beginner | Understand and say prices up to one hundred. | Numbers from 1 to 100; How much is it?; Paying by card or in cash
  🥐 | At the bakery | Food | Buy bread and something sweet for breakfast. | Names of what is on display; Asking for a quantity; Anything else?
  🚆 | Taking the train | Travel | Buy a ticket and find the right platform. | One way or return; Times of the day; Asking for the platform
  🩺 | At the pharmacy | Health | Say what hurts and ask for something that helps. | Parts of the body; It hurts here; How often should I take it?
  ⏳ | Talking about yesterday | Grammar | Tell someone what you did yesterday. | Past forms of ten everyday verbs; First, then, in the end; Asking back | Correct the verb forms, let small slips pass.
  💼 | Your job in two minutes | Work | Say what you do and what you like about it. | Jobs and places of work; A usual day; What you like about it
  🎬 | Recommend a film | Entertainment | Say what a film is about and why it is worth seeing. | Kinds of films; It is about …; You should see it because …`,
).map(({ overview, instructions, ...lesson }, index) => ({
  id: index + 1,
  ...lesson,
  overview: overview.split('; '),
  additional_instructions: instructions || null,
  order: index + 1,
}))

/**
 * The id is the position in the table, so "A busy café" is 1 and "The lost booking" is 2. A row
 * inserted in the middle renumbers all rows after it, while a row added at the end leaves the
 * existing ids alone.
 */
export const roleplayLibrary = readTable(
  ['emoji', 'title', 'category', 'user_role', 'ai_role', 'scenario'],
  `
  ☕ | A busy café | Food | Customer | Waiter | You order a drink and a snack, and the waiter has run out of your first choice.
  🏨 | The lost booking | Travel | Guest | Receptionist | You arrive late at your hotel and the receptionist cannot find your booking.
  🛍️ | The wrong size | Shopping | Customer | Shop assistant | You bring back a jacket that does not fit and would like another size.
  🥂 | A party full of strangers | Social | Guest | Friend of the host | You know nobody at the party and start a conversation by the window.
  🧑‍💼 | The job interview | Work | Applicant | Interviewer | You have ten minutes to show why you are right for the job.
  🍕 | Pineapple on pizza | Debates | Pizza lover | Pizza cook | You defend your favourite topping against a cook with strong opinions.
  🌹 | A first date | Romance | You | Your date | You meet for a walk and find out what you have in common.
  🧾 | Ask for a better price | Persuade | Buyer | Stall owner | You found a lamp at the flea market and would like to pay less for it.
  🥁 | Noise next door | Life | You | Neighbour | It is late, you have to get up early, and your neighbour has just discovered the drums.
  🪴 | Water the plants | Life | You | Neighbour | You go away for a week and ask your neighbour to look after your plants.
  👋 | Nice to meet you | Beginner | You | Neighbour | You say your name, where you are from and what you like.
  🎨 | The first evening class | Education | Student | Teacher | You are a little late, and the teacher asks why you want to learn to paint.
  🎟️ | Two tickets for tonight | Entertainment | Fan | Ticket seller | The concert is almost sold out, and you would like to sit together.
  🤧 | A cold that stays | Health | Patient | Pharmacist | You have been coughing for days and ask what helps.`,
).map((roleplay, index) => ({ id: index + 1, ...roleplay, order: index + 1 }))

/**
 * Goes into the translation and into the rows themselves, so both follow from this one value.
 */
const language = 'Spanish'

/**
 * The emoji, category and order are dropped here, because they do not depend on the language and
 * remain in `lessonLibrary`.
 */
export const lessonsInSpanish = translateCourseTo(language, lessonLibrary).map(
  ({ id, title, goal, overview, additional_instructions }) => {
    // The id of the lesson becomes a reference to it: "At the bakery" is the third row, so its
    // Spanish row has `lesson_id` 3.
    return { lesson_id: id, language, title, goal, overview, additional_instructions }
  },
)

/**
 * Works like `lessonsInSpanish`, but keeps both roles and the scenario as the texts to localize.
 */
export const roleplaysInSpanish = translateCourseTo(language, roleplayLibrary).map(
  ({ id, title, user_role, ai_role, scenario }) => {
    // Points back to the row of `roleplayLibrary` with this id, so both exports must come from the
    // same table.
    return { roleplay_id: id, language, title, user_role, ai_role, scenario }
  },
)
