/** Why a typed ratio cannot be used. */
export const wrongRatio = (ratio: string) =>
  /^\d+(\.\d+)?:\d+(\.\d+)?$/.test(ratio) && !/(^|:)0+(\.0+)?(:|$)/.test(ratio)
    ? undefined
    : '裁剪比例不正确，例如：16:9'
