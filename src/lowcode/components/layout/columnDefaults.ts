/** One column, without a look of its own. */
export default { typeVal: '1', childList: [[]], childListAttr: [{}] }
