import { isTypingOn } from '#platform/controls/text/EditableText';

/** Codes of the keys that the game listens for. */
export const PcKeyCode = {
  A: 65,
  D: 68,
  S: 83,
  W: 87,
} as const;

export type PcKey = Pick<KeyboardEvent, 'key' | 'keyCode' | 'altKey' | 'ctrlKey' | 'metaKey' | 'repeat'> & {
  preventDefault(): void;
};
type Handler = (key: PcKey) => void;

/** What an input method reports in place of every key. */
const HIDDEN = 229;

/** Players who type Chinese leave their input method on: it hides letters and numbers, but not their place. */
function unhidden(event: KeyboardEvent): PcKey {
  const [, key] = /^(?:Key|Digit)(.)$/.exec(event.code) ?? [];
  if (event.keyCode !== HIDDEN || !key) return event;
  const { altKey, ctrlKey, metaKey, repeat } = event;
  const preventDefault = () => event.preventDefault();
  return { key, keyCode: key.charCodeAt(0), altKey, ctrlKey, metaKey, repeat, preventDefault };
}

/** Who asks for a key hears the next ones alone. */
let asking: Handler | undefined;

/** The keys of the keyboard. What is typed into a text field is not heard here. */
export const PcKeyBoardManager = {
  /** Returns the way to stop listening. */
  on(event: 'keydown' | 'keyup', handler: Handler): () => void {
    const listen = ((pressed: KeyboardEvent) => {
      if (event === 'keydown' && isTypingOn()) return;
      if (!asking || asking === handler || event === 'keyup') handler(unhidden(pressed));
    }) as EventListener;
    addEventListener(event, listen);
    return () => removeEventListener(event, listen);
  },

  /** Nothing else happens for the keys that are pressed meanwhile. Returns the way to stop. */
  ask(handler: Handler): () => void {
    asking = handler;
    const stop = this.on('keydown', handler);
    return () => {
      stop();
      if (asking === handler) asking = undefined;
    };
  },
};
