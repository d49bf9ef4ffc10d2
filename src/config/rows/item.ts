import { int, numbered, text } from '../shapes';

/** Whatever lies in a bag, is worn or pays for something. */
export const item = numbered({
  id: [0, int],
  /** 1 currency, 2 equipment, 3 ordinary item, 5 soul stone, 7 beast skill, 8 gem, 9 codex card, 10 pet equipment, 11 inscription. */
  kind: [1, int],
  name: [2, text],
  /** What using it does. */
  useKind: [21, int],
  useParam: [22, text],
  /** The equipment slot that it is worn in. */
  slot: [23, int],
});
export const ItemColumn = item.numbers;
