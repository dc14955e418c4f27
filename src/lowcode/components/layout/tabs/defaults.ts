/*
 * Sets up a container with one tab, so tabOptions, childList and childListAttr have one entry
 * each. The minimum height equals leastHeight and passes the check.
 */
import columns from '../columnDefaults'

export default {
  ...columns,
  tabOptions: [{ code: 1, key: '1', label: '标签1', value: '1' }],
  tabPosition: 'top-left',
  cornerType: '1',
  childListAttr: [
    {
      boxOptions: { height: 'auto', width: 'auto' },
      flexOptions: {
        'align-items': 'stretch',
        'flex-direction': 'column',
        'flex-wrap': 'nowrap',
        'justify-content': 'flex-start',
      },
    },
  ],
  hasMinHeight: '1',
  minHeight: 50,
  width: '100',
}
