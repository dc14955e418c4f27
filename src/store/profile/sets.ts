/** Creates a mutation that sets one field of a part's state. */
export const setsIn =
  <S>() =>
  <K extends keyof S>(key: K) =>
  (state: S, value: S[K]): void =>
    void (state[key] = value)
