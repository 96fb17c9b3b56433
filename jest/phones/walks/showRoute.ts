import { openApp, picture, press, waitUntilSettled } from './phone'

/** Run by `npm run phone`, which lists the options. */
it('saves a picture of a route', async () => {
  const { route, device, textSize, language, press: buttons } = JSON.parse(process.env.ROUTE_PICTURE!)
  await openApp({
    device,
    fontScale: textSize,
    learner: { kind: 'returning', nativeLanguage: language },
    link: `brimoai://app/${route}`,
    arm: /^new\b/.test(route) ? 'test' : 'control',
  })
  await waitUntilSettled()
  for (const button of buttons) await press(button)
  await waitUntilSettled()
  const path = await picture([route, ...buttons].join('-').replace(/[^\p{L}\d]+/gu, '-'))
  process.stdout.write(`${path}\n`) // also visible with `--silent`
})
