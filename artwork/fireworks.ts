/*
 * Builds a looping scene in which each burst is a ring of twelve pills that fly outwards and fade.
 * A burst is drawn and animated separately, and only shared names such as "burst0spark3" tie the
 * tracks to the drawn parts, so both sides must spell them alike.
 */
import { type Drawing, group, rectangle } from './riv/drawing.ts'
import { keys, type Layer, loop, type Scene, type Tracks } from './riv/motion.ts'

type Burst = {
  x: number
  y: number
  size: number
  /**
   * Seconds into the loop. The last key comes 1.05 later, so a start up to 0.95 fits into the two
   * seconds.
   */
  start: number
  colors: string[]
}

const rays = 12
const seconds = 2

/** Fireworks that burst into small pills, in a loop. */
export function fireworks(name: string, bursts: Burst[]): Scene {
  const show: Layer = {
    name: 'fireworks',
    states: {
      show: loop(seconds, Object.assign({}, ...bursts.map((burst, index) => burstTracks(`burst${index}`, burst)))),
    },
    transitions: [{ from: 'start', to: 'show' }],
  }
  return {
    artboard: { name, width: 220, height: 220 },
    drawing: bursts.map((burst, index) => drawBurst(`burst${index}`, burst)),
    layers: [show],
  }
}

function drawBurst(name: string, { x, y, size, colors }: Burst): Drawing {
  const thickness = size * 0.15
  return group(name, { x, y }, [
    ...Array.from({ length: rays }, (_, ray) =>
      group(`${name}ray${ray}`, { rotation: (ray * 360) / rays }, [
        rectangle({
          name: `${name}spark${ray}`,
          width: thickness,
          height: size * 0.34,
          corner: thickness / 2,
          fill: colors[ray % colors.length]!,
        }),
      ]),
    ),
  ])
}

function burstTracks(name: string, { size, start }: Burst): Tracks {
  const [openAt, endAt] = [start + 0.5, start + 1.05]
  const tracks: Tracks = {
    [`${name}.opacity`]: keys`0 0, ${start} 0, ${start + 0.05} 1, ${openAt + 0.1} 1, ${endAt} 0`,
    [`${name}.rotation`]: keys`0 0, ${start} 0, ${endAt} 18 out`,
  }
  for (let ray = 0; ray < rays; ray++) {
    // Long and short rays alternate: with size 50, ray 0 moves to y -50 and ray 1 to -30. The
    // rotated group around each pill turns this upward move into the ray's own direction.
    const reach = ray % 2 ? 0.6 : 1
    tracks[`${name}spark${ray}.y`] =
      keys`0 0, ${start} 0, ${openAt} ${-size * reach} out, ${endAt} ${-size * reach * 1.1}`
    tracks[`${name}spark${ray}.scaleY`] = keys`0 0.2, ${start} 0.2, ${start + 0.2} 1.3 out, ${endAt} 0.3`
  }
  return tracks
}
