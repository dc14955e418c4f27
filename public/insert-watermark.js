// The company's mark over a sheet, for preview pages that load scripts instead of running a text.
;(function () {
  const config = window.scriptConfig
  if (!config || !config.show) return
  const layer = document.createElement('div')
  layer.className = 'watermark-for-excel-' + Date.now().toString(36).toUpperCase()

  function textMarks() {
    // Opacity is given as transparency in percent: 80 leaves the marks at 0.2.
    layer.style.zIndex = 999
    layer.style.opacity = (100 - config.opacityText) / 100
    for (let copy = 0; copy < 300; copy++) {
      const mark = document.createElement('span')
      mark.textContent = config.text
      mark.style.cssText = 'display:inline-block;margin:20px 40px;color:#000;transform:rotate(-45deg)'
      layer.appendChild(mark)
    }
  }

  function pictureMarks() {
    const picture = new Image()
    // Without this, a picture from another origin would taint the canvas, and `toDataURL` would
    // throw.
    picture.crossOrigin = 'anonymous'
    picture.onload = () => {
      const tile = document.createElement('canvas')
      tile.width = tile.height = 170
      const drawing = tile.getContext('2d')
      drawing.rotate(-Math.PI / 4)
      drawing.translate(0, 80)
      drawing.drawImage(picture, 0, 0, 80, 80)
      layer.style.opacity = (100 - config.opacityImg) / 100
      layer.style.background = 'url(' + tile.toDataURL() + ')'
    }
    picture.src = config.imgSrc
  }

  // Runs again after a click on the tabs and uses the same layer: it is emptied, sized to the
  // current table and moved to the current sheet by `appendChild`.
  function draw() {
    const sheet = document.querySelector('.cur')
    const table = document.querySelector('.cur table')
    if (!sheet || !table) return
    layer.textContent = ''
    sheet.style.position = 'relative'
    // Replaces all inline styles, so it must come before the marks set opacity, background or
    // z-index. `pointer-events:none` lets clicks through to the table.
    layer.style.cssText =
      'position:absolute;top:0;left:0;overflow:hidden;pointer-events:none;width:' +
      table.offsetWidth +
      'px;height:' +
      table.offsetHeight +
      'px'
    if (config.type === '1') pictureMarks()
    if (config.type === '2') textMarks()
    sheet.appendChild(layer)
  }

  draw()
  const tabs = document.querySelector('.tab-nav')
  // The timeout lets the tabs' own click handlers move `.cur` first.
  if (tabs) tabs.addEventListener('click', () => setTimeout(draw))
})()
