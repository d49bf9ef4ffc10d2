import { each, ids, int, type Named, naming, record, text } from '../shapes';

/** What options lead to, by their kind: "kind&caption#id#page|...". */
const optionKinds: Readonly<Record<string, string>> = { 1: 'window', 2: 'deliver' };

/** Talks without such options list destinations, and may have names between them. */
const ways = naming((text) =>
  text.split('|').flatMap((option): Named[] => {
    const [, kind, rest = ''] = /^(\d)&[^#]*#(.*)/.exec(option) ?? [];
    if (!kind) return ids('deliver|duplicate').names!(option);
    const place = optionKinds[kind];
    return place ? [[place, rest.split('#', place === 'window' ? 2 : 1).join('#')]] : [];
  }),
);

/** A kind of NPC: its looks and what its dialog offers. */
export const npc = record({
  id: int,
  name: text,
  /** The name line of its dialog. */
  title: text,
  /** The name line of the boss-summon dialog, and of the button that opens the dialog from the main screen. */
  little: text,
  depiction: text,
  deliver: ways,
  wayGet: each('wayGeter'),
  button: text,
  param: text,
  daily: ids('dailyActivityTime'),
  duplicateId: ids('duplicate|mapPlay'),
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
