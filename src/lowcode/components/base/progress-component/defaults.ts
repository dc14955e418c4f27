export default {
  layoutMode: 'vertical',
  percent: 0,
  progressType: 'line',
  strokeWidth: 8,
  percentagePosition: 'followProgress',
  checked: true,
  // A fraction from 0 to 1, which actions may write.
  assignableByPage: true,
  fieldDetail: { dataType: 'DECIMAL' },
}
