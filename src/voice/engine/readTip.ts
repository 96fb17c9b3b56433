import { z } from 'zod'

const TipSchema = z.object({ tip: z.string() })

/** The agent's tip as one tidy line. */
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
