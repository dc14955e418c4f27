/** One column with the default style. */
export default { typeVal: '1', childList: [[]], childListAttr: [{}] }
