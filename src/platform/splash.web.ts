// The splash stands in public/index.html, so that it is there before any code.
export function holdSplash() {}

export function hideSplash() {
  const splash = document.getElementById('splash')
  splash?.animate({ opacity: 0 }, { duration: 150, fill: 'forwards' }).finished.then(() => splash.remove())
}
