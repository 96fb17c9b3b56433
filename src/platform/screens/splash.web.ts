// The splash screen is part of public/index.html, so that it appears before any code has loaded.
export function holdSplash() {}

export function hideSplash() {
  const splash = document.getElementById('splash')
  splash?.animate({ opacity: 0 }, { duration: 150, fill: 'forwards' }).finished.then(() => splash.remove())
}
