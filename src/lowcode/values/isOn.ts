/** False for `false`, 0, "false", "0" and missing values. */
export const isOn = (value: unknown) =>
  ![false, 0, 'false', '0', '', null, undefined].includes(value as string)
