import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { checkOpenLevel } from '../conditions/openLevel';
import { title_type as Kind } from '../states';

const isMet = (setting: number): boolean => !!cm.global[setting] && checkCondition(cm.global[setting].value);

/** Kinds that show with what wears them: the window of that, a condition, or the pet. */
const openings: Readonly<Record<number, () => boolean>> = {
  [Kind.fazhen]: () => checkOpenLevel(241, 0),
  [Kind.pet]: () => !!cm.chongWu[gd.chongWu.cfgId],
  [Kind.zuji]: () => isMet(43042),
  [Kind.zuoqi]: () => isMet(43096),
  [Kind.mochong]: () => checkOpenLevel(555, 0),
};

/** Whether the hero has anything that looks of a kind could be put on. */
export const isLookKindOpen = (kind: number): boolean => openings[kind]?.() ?? true;
