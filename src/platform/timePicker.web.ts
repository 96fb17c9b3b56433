import { openDialog } from './browserDialog'
import type { TimePickerOptions } from './timePicker'

const ROW_HEIGHT = 44

/** Opens a dialog with wheels, as on phones, because each browser draws its own time field differently. */
export function pickTime({ value, minuteStep, labels }: TimePickerOptions) {
  const hour = createWheel(
    range(12).map((index) => String(index || 12)),
    value.getHours() % 12,
  )
  const minute = createWheel(
    range(60 / minuteStep).map((index) => String(index * minuteStep).padStart(2, '0')),
    Math.floor(value.getMinutes() / minuteStep),
  )
  const halfOfDay = createWheel(['AM', 'PM'], Math.floor(value.getHours() / 12))

  const content = document.createElement('div')
  content.className = 'wheels'
  const style = document.createElement('style')
  style.textContent = CSS
  content.append(style, hour.element, minute.element, halfOfDay.element)

  return new Promise<Date | null>((resolve) => {
    const getPickedTime = () => {
      const time = new Date(value)
      time.setHours(halfOfDay.getSelected() * 12 + hour.getSelected(), minute.getSelected() * minuteStep, 0, 0)
      return time
    }
    openDialog({
      kind: 'alert',
      content,
      cancelable: true,
      onCancel: () => resolve(null),
      buttons: [
        { text: labels.cancel, onPress: () => resolve(null) },
        { text: labels.done, onPress: () => resolve(getPickedTime()) },
      ],
    })
    for (const wheel of [hour, minute, halfOfDay]) wheel.show()
  })
}

const range = (length: number) => Array.from({ length }, (_, index) => index)

/** Creates a column of rows that can be scrolled. The row in the middle is selected. */
function createWheel(rows: string[], initialRow: number) {
  const element = document.createElement('div')
  element.tabIndex = 0
  /** The row in the middle. It is stored, because a closed dialog has no scroll position. */
  let middleRow = initialRow
  element.onscroll = () => {
    middleRow = Math.round(element.scrollTop / ROW_HEIGHT)
  }
  /**
   * A row that was tapped, while the wheel may still be scrolling to it. It is the chosen row until the learner moves
   * the wheel again.
   */
  let tappedRow: number | undefined
  element.onpointerdown =
    element.onwheel =
    element.onkeydown =
      () => {
        tappedRow = undefined
      }
  const roll = (to: number, behavior?: ScrollBehavior) => element.scrollTo({ top: to * ROW_HEIGHT, behavior })
  const buttons = rows.map((text, index) => {
    const button = document.createElement('button')
    button.type = 'button'
    button.textContent = text
    button.tabIndex = -1
    button.onclick = () => {
      tappedRow = index
      roll(index, 'smooth')
    }
    return button
  })
  element.append(...buttons)
  return {
    element,
    /** Call this when the element is on the page, because it can't scroll before. */
    show: () => roll(initialRow),
    getSelected: () => tappedRow ?? middleRow,
  }
}

const CSS = `
.app-dialog .wheels { display: flex; justify-content: center; gap: 8px; position: relative }
.app-dialog .wheels::before {
  content: ''; position: absolute; inset: ${ROW_HEIGHT}px 0; border-radius: 16px; background: #F5F2EC;
}
.app-dialog .wheels div {
  position: relative; width: 72px; height: ${3 * ROW_HEIGHT}px; padding: ${ROW_HEIGHT}px 0; box-sizing: border-box;
  overflow-y: scroll; scroll-snap-type: y mandatory; scrollbar-width: none; outline: none;
  mask-image: linear-gradient(transparent, #000 35% 65%, transparent);
}
.app-dialog .wheels button {
  display: block; width: 100%; height: ${ROW_HEIGHT}px; padding: 0; scroll-snap-align: center; font-size: 22px; color: #000;
}
`
