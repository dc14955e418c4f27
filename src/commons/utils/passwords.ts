/** 1 weak, 2 medium, 3 strong. */
export type PasswordStrength = 1 | 2 | 3

function lengthScore(length: number) {
  if (length < 6 || length > 20) return 0
  if (length < 8) return 5
  return length < 12 ? 10 : 25
}

/** How strong a password is, by its length and its mixture of letters, digits and other characters. */
export function passwordFraction(text: string): PasswordStrength {
  const count = (kind: RegExp) => text.match(kind)?.length ?? 0
  const lower = count(/[a-z]/g)
  const upper = count(/[A-Z]/g)
  const digits = count(/[0-9]/g)
  const others = text.length - lower - upper - digits
  const hasLetter = lower + upper > 0

  let total = lengthScore(text.length)
  total += lower && upper ? 20 : hasLetter ? 10 : 0
  total += digits > 2 ? 20 : digits ? 10 : 0
  total += others > 1 ? 25 : others ? 10 : 0
  if (lower && upper && digits && others) total += 5
  if (hasLetter && digits && others) total += 3
  if (hasLetter && digits) total += 2
  return total >= 60 ? 3 : total >= 50 ? 2 : 1
}
