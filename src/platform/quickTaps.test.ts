/*
 * Sends made-up taps through the window's capture listeners and checks which buttons still get
 * their click. Importing the module installs those listeners, and their memory of the last tap
 * outlasts a test, so each test uses later time stamps than the one before.
 */
import './quickTaps'

const pressed: string[] = []
document.body.onclick = ({ target }) => pressed.push((target as Element).textContent)
beforeEach(() => {
  pressed.length = 0
})

function tap(button: Element | undefined, timeStamp: number, clientX = 200) {
  for (const type of ['pointerdown', 'click']) {
    const event = new MouseEvent(type, { bubbles: true, detail: 1, clientX })
    button!.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }))
  }
}

it('ignores quick taps that hit another control than the first one', () => {
  document.body.innerHTML = '<button>My Plan</button><button>Start</button>'
  const [plan, start] = document.querySelectorAll('button')
  tap(plan, 0)
  tap(plan, 300)
  // An ignored tap still counts as the last one: 1200 is quick because of 900, not 300.
  for (const time of [600, 900, 1200]) tap(start, time)
  expect(pressed).toEqual(['My Plan', 'My Plan'])
  start!.click() // by a key
  // Only 100 ms after the last tap but 100 pixels away, so not quick.
  tap(plan, 1300, 300)
  tap(start, 1700, 300)
  expect(pressed.slice(2)).toEqual(['Start', 'My Plan', 'Start'])
})

it('allows a hold right after a tap on another control', () => {
  document.body.innerHTML = '<button>Interrupt</button><button data-held>Speak</button>'
  const [interrupt, speak] = document.querySelectorAll('button')
  tap(interrupt, 3000)
  tap(speak, 3200)
  expect(pressed).toEqual(['Interrupt', 'Speak'])
})

it('allows quick taps on the rows of a wheel', () => {
  document.body.innerHTML = '<div tabindex="0"><button tabindex="-1">6</button><button tabindex="-1">7</button></div>'
  const [six, seven] = document.querySelectorAll('button')
  tap(six, 5000)
  // Both rows resolve to the focusable `div` around them, so the target stays the same.
  tap(seven, 5250)
  expect(pressed).toEqual(['6', '7'])
})
