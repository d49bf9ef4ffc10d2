/** NPCs that code knows by their row. */
export const NpcId = {
  /** Stands where a boss has died. */
  tomb: 48,
} as const;
