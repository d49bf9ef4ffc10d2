/** Kinds of maps that many play together and where nobody may stay for ever: their `mapType` in `mapPlay`. */
export const timedPlays: readonly number[] = [22, 24, 25, 26, 33];
