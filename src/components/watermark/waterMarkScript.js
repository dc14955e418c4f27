/**
 * Draws the configured mark over the current sheet of a spreadsheet page. It reads the settings
 * once from window.scriptConfig and builds a single layer, which draw sizes to the table, fills
 * with pictures or repeated text and appends to the sheet. A click on the tabs draws again, which
 * moves that same layer to the sheet that is then current.
 */
function waterMarkScript() {
  // Runs in the page of a sheet, which knows nothing of the client: everything it needs stands in here.
  const config = window.scriptConfig
  if (!config || !config.show) return
  const layer = document.createElement('div')
  layer.className = 'watermark-for-excel-' + Date.now().toString(36).toUpperCase()

  function textMarks() {
    // The setting is a percentage of transparency: 30 gives an opacity of 0.7.
    layer.style.opacity = (100 - config.opacityText) / 100
    layer.style.lineHeight = '9rem'
    for (let copy = 0; copy < 300; copy++) {
      const mark = document.createElement('span')
      mark.textContent = config.text
      mark.style.cssText =
        'display:inline-block;margin:20px 40px;color:#000;transform:rotate(-45deg);transform-origin:left'
      layer.appendChild(mark)
    }
  }

  function pictureMarks() {
    document.body.style.overflow = 'hidden'
    layer.style.opacity = (100 - config.opacityImg) / 100
    for (let row = 0; row < 10; row++) {
      const line = document.createElement('div')
      line.style.cssText =
        'height:324px;overflow:hidden;white-space:nowrap;transform:translateX(100px) rotate(-45deg);transform-origin:left'
      for (let copy = 0; copy < 11; copy++) {
        const picture = document.createElement('img')
        picture.src = config.imgSrc
        picture.style.cssText = 'width:100px;margin-right:200px'
        line.appendChild(picture)
      }
      layer.appendChild(line)
    }
  }

  function draw() {
    const sheet = document.querySelector('.cur')
    const table = document.querySelector('.cur table')
    if (!sheet || !table) return
    layer.textContent = ''
    sheet.style.position = 'relative'
    // Assigning cssText replaces the whole inline style, so it has to come before the marks set
    // their opacity and line height. Surplus copies are cut off at the table's size, and clicks
    // pass through to the cells.
    layer.style.cssText =
      'position:absolute;top:0;left:0;z-index:999;overflow:hidden;pointer-events:none;width:' +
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
  // The new sheet is the current one a moment after the click.
  if (tabs) tabs.addEventListener('click', () => setTimeout(draw))
}
