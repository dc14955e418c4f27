/**
 * Sets `--keyboard` to the height that the keyboard covers: most phones lay it over the page instead of shrinking the
 * page. Bars at the bottom of the screen add it to their position.
 */
export function followKeyboard() {
  const view = window.visualViewport
  if (!view) return
  const measure = () => {
    // Zooming in also makes the visible part smaller.
    const isZoomed = view.scale > 1.05
    const covered = isZoomed ? 0 : Math.max(0, window.innerHeight - view.height - view.offsetTop)
    document.documentElement.style.setProperty('--keyboard', `${covered}px`)
  }
  view.addEventListener('resize', measure)
  view.addEventListener('scroll', measure)
}
