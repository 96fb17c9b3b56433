import './quickTaps'

const pressed: string[] = []
document.body.onclick = ({ target }) => pressed.push((target as Element).textContent)
beforeEach(() => {
  pressed.length = 0
})

function tap(button: Element | undefined, timeStamp: number, clientX = 200) {
  const event = new MouseEvent('click', { bubbles: true, detail: 1, clientX })
  button!.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }))
}

it('ignores quick taps that hit another control than the first one', () => {
  document.body.innerHTML = '<button>My Plan</button><button>Start</button>'
  const [plan, start] = document.querySelectorAll('button')
  tap(plan, 0)
  tap(plan, 300)
  for (const time of [600, 900, 1200]) tap(start, time)
  expect(pressed).toEqual(['My Plan', 'My Plan'])
  start!.click() // by a key
  tap(plan, 1300, 300)
  tap(start, 1700, 300)
  expect(pressed.slice(2)).toEqual(['Start', 'My Plan', 'Start'])
})
