import { int, record, text } from '../shapes';

/** A kind of NPC: its looks and what its dialog offers. */
export const npc = record({
  id: int,
  name: text,
  /** The name line of its dialog. */
  title: text,
  /** The name line of the boss-summon dialog, and of the button that opens the dialog from the main screen. */
  little: text,
  depiction: text,
  deliver: text,
  wayGet: text,
  button: text,
  param: text,
  daily: text,
  duplicateId: text,
  /** Function tags; one that contains "qizhi" marks a flag. */
  function: text,
  /** Animation sheet. */
  model: int,
  /** Percent of the model's size; 0 is 100. */
  scale: int,
  sound: int,
  /** 1: it can't be tapped. */
  canselect: int,
  /** The kind of its dialog; 0 is 2. */
  dialogType: int,
});
