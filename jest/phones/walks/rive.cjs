/**
 * Plays an animation file's state machine on a timer while rendering only an empty native view.
 * `fromSource` loads the file and hands out view model instances. `RiveView` binds one of them to
 * the state machine, and after each advance it has that instance call the listeners of triggers
 * that have fired.
 */
const { createElement, useEffect } = require('react')
const { runtime, readFile } = animations

const FRAME_MS = 16

/** A view model instance. The native library calls a trigger's listeners when the file fires that trigger. */
class ViewModelInstance {
  listeners = new Map()
  constructor(instance) {
    this.instance = instance
  }
  booleanProperty(name) {
    const property = this.instance.boolean(name)
    return property && { set: (value) => (property.value = value) }
  }
  triggerProperty(name) {
    const property = this.instance.trigger(name)
    const addListener = (listener) => {
      // Drops a change that is already pending, so the new listener hears only later firings.
      property.clearChanges()
      this.listeners.set(property, listener)
      return () => this.listeners.delete(property)
    }
    return property && { trigger: () => property.trigger(), addListener }
  }
  callListeners() {
    for (const [property, listener] of this.listeners)
      if (property.hasChanged) {
        // Cleared before the listener runs, so one firing is not reported again on the next frame.
        property.clearChanges()
        listener()
      }
  }
}

async function fromSource(path) {
  const file = await (await runtime).load(readFile(path), undefined, false)
  return {
    file,
    async defaultArtboardViewModelAsync(artboardName) {
      const model = file.defaultArtboardViewModel(file.artboardByName(artboardName))
      return model && { createDefaultInstanceAsync: async () => new ViewModelInstance(model.defaultInstance()) }
    },
  }
}

/** Runs the state machine without drawing. It starts some frames after mounting, when `awaitViewReady` resolves. */
function RiveView({ file: { file }, artboardName, stateMachineName, dataBind, autoPlay, hybridRef, style }) {
  useEffect(() => {
    let isPlaying = autoPlay
    let isMounted = true
    let timer
    async function start() {
      const { StateMachineInstance } = await runtime
      // The view can unmount during the delay or while the runtime loads. Without this check, the
      // interval would start after the cleanup had run, and nothing would clear it.
      if (!isMounted) return
      const artboard = file.artboardByName(artboardName)
      const machine = new StateMachineInstance(artboard.stateMachineByName(stateMachineName), artboard)
      if (dataBind) machine.bindViewModelInstance(dataBind.instance)
      timer = setInterval(() => {
        if (!isPlaying) return
        // The step is in seconds: 16 / 1000 = 0.016 per tick.
        machine.advanceAndApply(FRAME_MS / 1000)
        dataBind?.callListeners()
      }, FRAME_MS)
    }
    const ready = new Promise((resolve) => setTimeout(resolve, 3 * FRAME_MS)).then(start)
    const play = () => (isPlaying = true)
    hybridRef.f({ awaitViewReady: () => ready, play, playIfNeeded: play, pause: () => (isPlaying = false) })
    return () => {
      isMounted = false
      clearInterval(timer)
    }
  }, [])
  return createElement(require('./views.cjs').nativeView('RiveView'), { style })
}

module.exports = { Fit: {}, ArtboardByName: (name) => name, RiveFileFactory: { fromSource }, RiveView }
