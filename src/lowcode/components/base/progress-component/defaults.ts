export default {
  layoutMode: 'vertical',
  percent: 0,
  progressType: 'line',
  strokeWidth: 8,
  percentagePosition: 'followProgress',
  checked: true,
  // Its value is a fraction of 1, which actions may write.
  assignableByPage: true,
  fieldDetail: { dataType: 'DECIMAL' },
}
