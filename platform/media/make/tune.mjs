// A calm tune that can go round and round: broken chords under a few bells.
export const tuneSeconds = 16
const beat = 0.25

const chords = [
  [220, 277.18, 329.63],
  [185, 220, 277.18],
  [146.83, 220, 293.66],
  [164.81, 246.94, 329.63],
]
const bells = [659.26, 0, 554.37, 0, 440, 0, 493.88, 554.37]

/** What sounds from a beat on: its pitch, loudness and how fast it fades. */
const notes = Array.from({ length: tuneSeconds / beat }, (_, index) => {
  const chord = chords[Math.floor(index / 16)]
  const bell = index % 8 === 0 && bells[(index / 8) % bells.length]
  return [[chord[[0, 1, 2, 1][index % 4]], 0.16, 3], ...(bell ? [[bell, 0.12, 1.4]] : [])]
})

/** 16-bit samples. Notes that fade beyond the end are heard at its beginning. */
export function tune(rate) {
  const samples = new Float64Array(tuneSeconds * rate)
  notes.forEach((together, index) => {
    for (const [pitch, loudness, fade] of together)
      for (let at = 0; at < 2 * rate; at++) {
        const time = at / rate
        const swell = Math.min(1, time / 0.01)
        const tone = Math.sin(2 * Math.PI * pitch * time) + 0.3 * Math.sin(4 * Math.PI * pitch * time)
        samples[(index * beat * rate + at) % samples.length] +=
          loudness * swell * tone * Math.exp(-fade * time)
      }
  })
  return Buffer.from(Int16Array.from(samples, sample => sample * 20_000).buffer)
}
