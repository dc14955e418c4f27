export default {
  layoutMode: 'vertical',
  percent: 0,
  progressType: 'line',
  strokeWidth: 8,
  percentagePosition: 'followProgress',
  checked: true,
}
