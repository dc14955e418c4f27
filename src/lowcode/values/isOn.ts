/** Off is false and zero, also as text, and what has no value yet. */
export const isOn = (value: unknown) =>
  ![false, 0, 'false', '0', '', null, undefined].includes(value as string)
