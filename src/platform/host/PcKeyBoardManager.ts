/** The keys of the game by what stands on them: letters and numbers as they are, "F1", "Space", "Tab". */
export const PcKeyCode = {
  NUMBER_1: '1',
  NUMBER_2: '2',
  NUMBER_3: '3',
  NUMBER_4: '4',
  NUMBER_5: '5',
  NUMBER_6: '6',
  NUMBER_7: '7',
  F1: 'F1',
  F2: 'F2',
  F3: 'F3',
  F4: 'F4',
  F5: 'F5',
  F6: 'F6',
  F7: 'F7',
  Q: 'Q',
  W: 'W',
  E: 'E',
  R: 'R',
  T: 'T',
  A: 'A',
  S: 'S',
  D: 'D',
} as const;

export const PcKeyBoardEvent = { PCKeyDown: 'keydown', PCKeyUp: 'keyup' } as const;
type KeyEventName = (typeof PcKeyBoardEvent)[keyof typeof PcKeyBoardEvent];
type KeyHandler = (event: { keyCode: string }) => void;

/** By its place on the keyboard: a Chinese input method hides what the key itself would say. */
const nameOf = ({ code }: KeyboardEvent): string => code.replace(/^(Key|Digit)/, '');

/** Tells of keys pressed and let go. What is typed into a text field does not come here. */
export class PcKeyBoardManager {
  static readonly instance = new PcKeyBoardManager();
  private readonly handlers = { keydown: new Set<KeyHandler>(), keyup: new Set<KeyHandler>() };
  private readonly held = new Set<string>();
  private listens = false;

  /** Returns the way to unsubscribe. */
  on(event: KeyEventName, handler: KeyHandler, receiver?: unknown): () => void {
    if (!this.listens) this.listen();
    const bound: KeyHandler = (key) => handler.call(receiver, key);
    this.handlers[event].add(bound);
    return () => void this.handlers[event].delete(bound);
  }

  private listen(): void {
    this.listens = true;
    addEventListener('keydown', (event) => {
      if (event.ctrlKey || event.metaKey || event.altKey) return;
      const key = nameOf(event);
      // F5 uses a skill: it must not reload the game.
      if (/^F[1-7]$/.test(key) && this.handlers.keydown.size > 0) event.preventDefault();
      if (event.repeat) return;
      this.held.add(key);
      this.tell('keydown', key);
    });
    addEventListener('keyup', (event) => this.letGo(nameOf(event)));
    // A window that loses the keyboard never hears of keys let go: the hero would walk on.
    addEventListener('blur', () => this.held.forEach((key) => this.letGo(key)));
  }

  private letGo(key: string): void {
    if (this.held.delete(key)) this.tell('keyup', key);
  }

  private tell(event: KeyEventName, keyCode: string): void {
    for (const handler of this.handlers[event]) handler({ keyCode });
  }
}
