import { openApp, picture, press, waitUntilSettled } from './phone'

/** Not part of the walks: `npm run phone` runs this and sets `PICTURE`. */
it('saves a picture of a route', async () => {
  const { route, language, press: buttons } = JSON.parse(process.env.PICTURE ?? '')
  await openApp({
    learner: { kind: 'returning', nativeLanguage: language },
    link: `brimoai://app/${route}`,
    arm: /^new\b/.test(route) ? 'test' : 'control',
  })
  await waitUntilSettled()
  for (const button of buttons) await press(button)
  if (buttons.length > 0) await waitUntilSettled()
  const path = await picture([route, ...buttons].join('-').replace(/[^\p{L}\d]+/gu, '-'))
  process.stdout.write(`${path}\n`) // the configuration hides `console.log`
})
