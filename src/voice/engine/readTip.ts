import { z } from 'zod'

const TipSchema = z.object({ tip: z.string() })

/** Returns the agent's tip as one line without stray spaces. */
export function readTip(data: unknown) {
  const tip = TipSchema.safeParse(data).data?.tip
  return tip === undefined ? undefined : tidy(tip)
}

function tidy(text: string) {
  return text
    .replace(/\s+/g, ' ')
    .replace(/" ?([^"]*?) ?"/g, '"$1"')
    .replace(/ ([.,!?;:)\]}])/g, '$1')
    .replace(/([([{]) /g, '$1')
    .trim()
}
