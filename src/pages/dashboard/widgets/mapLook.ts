/** The country on the dark ground of a board. */
export const mapLook = {
  top: 8,
  bottom: 8,
  itemStyle: { areaColor: '#1b3a5e', borderColor: '#3d6a97', borderWidth: 0.5 },
  emphasis: { label: { show: false }, itemStyle: { areaColor: '#2a5a8c' } },
  select: { disabled: true },
}
