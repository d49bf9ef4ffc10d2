/** Codes of the keys that the game listens for. */
export const PcKeyCode = {
  A: 65,
  D: 68,
  S: 83,
  W: 87,
  NUMBER_1: 49,
  F1: 112,
} as const;

type Handler = (event: KeyboardEvent) => void;

/** The keys of the keyboard. What is typed into a text field is not heard here. */
export const PcKeyBoardManager = {
  /** Returns the way to stop listening. */
  on(event: 'keydown' | 'keyup', handler: Handler): () => void {
    const listen = handler as unknown as EventListener;
    addEventListener(event, listen);
    return () => removeEventListener(event, listen);
  },
};
