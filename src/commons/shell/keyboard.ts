/**
 * Keeps `--keyboard` at the height of the page that the keyboard covers: most phones lay it over the page instead of
 * making the page smaller. What stands at the foot of the screen adds it.
 */
export function followKeyboard() {
  const view = window.visualViewport
  if (!view) return
  const measure = () => {
    // A page that is zoomed in shows less of itself without any keyboard.
    const isZoomed = view.scale > 1.05
    const covered = isZoomed ? 0 : Math.max(0, window.innerHeight - view.height - view.offsetTop)
    document.documentElement.style.setProperty('--keyboard', `${covered}px`)
  }
  view.addEventListener('resize', measure)
  view.addEventListener('scroll', measure)
}
