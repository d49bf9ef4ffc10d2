import { cm, emIns, gd, uim } from '#registry';
import { numberAt } from '#logic/text/joined';
import { Capability } from '#logic/Capability';

const GRANTED = 302;
const WITHDRAWN = 303;
const USED = 304;
const MAP_SKILL = 305;
const RANDOM_BUTTON = 855;
const MAP_BUTTON = 857;

/** The skill that the hero has chosen in a battle between servers. */
export const chosenSkill = (): number =>
  numberAt(cm.buffchoose[gd.honourbattle.myBuffPanelInfo?.select ?? 0]?.skillId, 0);

/** The skill that is lent to the hero now. What he has chosen for his last battle is known still. */
const lentSkill = (): number => (uim.getUI(RANDOM_BUTTON) ? chosenSkill() : gd.arpgInst.mapskillid);

/** Skills that a map or a battle lends to the hero: their buttons come and go with them. */
export function hearOfBorrowedSkills(id: number): void {
  if (id === GRANTED && !uim.getUI(RANDOM_BUTTON)) uim.show(RANDOM_BUTTON);
  else if (id === MAP_SKILL && !uim.getUI(MAP_BUTTON)) uim.show(MAP_BUTTON);
  else if (id === WITHDRAWN) withdraw();
  else if (id === USED) useBorrowedSkill();
}

function withdraw(): void {
  delete gd.skill.skillCDs[lentSkill()];
  uim.hide(RANDOM_BUTTON);
  uim.hide(MAP_BUTTON);
  if (gd.skill.skillId === gd.skill.lentSkill) gd.skill.skillId = 0;
  gd.skill.lentSkill = 0;
  gd.arpgInst.mapskillid = gd.arpgInst.mapskillLevel = 0;
}

/** On phones nobody has to choose a target first. */
export function useBorrowedSkill(): void {
  const skill = lentSkill();
  const hero = emIns.firstPlayer;
  if (!cm.skill[skill] || !hero) return;
  if (Capability.mobileUI && !hero._entityTargetId) {
    const enemy = hero._entityAI?.findAttEnemy(hero);
    if (enemy) emIns.selectEntity(enemy.uid);
  }
  gd.skill.lentSkill = skill;
  hero._entityAI?.WaiuseSkill(skill);
}
