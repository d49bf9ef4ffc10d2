/** Experience fills level after level: each needs some, and the last nothing more. */
export function fillLevels(
  state: { level: number; exp: number },
  needed: (level: number) => number | undefined,
): void {
  for (let need = needed(state.level); need && state.exp >= need; need = needed(state.level)) {
    state.exp -= need;
    state.level++;
  }
}
