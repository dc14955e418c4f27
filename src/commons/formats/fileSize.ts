const units = ['B', 'KB', 'MB', 'GB', 'TB']

/** A short size text: 1613482 bytes are "1.5MB" */
export function bytesToSize(bytes?: number | string): string {
  let size = Number(bytes) || 0
  let unit = 0
  while (size >= 1024 && unit < units.length - 1) {
    size /= 1024
    unit++
  }
  return `${unit ? size.toFixed(1).replace(/\.0$/, '') : size}${units[unit]}`
}
