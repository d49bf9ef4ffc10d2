import { isOn, Setting } from '#logic/settings';
import { constants } from '#logic/constants';
import { cm, emIns, gd, uim } from '#registry';

const WARNING = 850;
/** The battle of two sides: nobody is warned there. */
const TWO_SIDES = 4;
/** Unless the settings say otherwise, only those above this level are warned. */
const EXPERIENCED = 100;

/** Warns once that little health is left, and takes the warning back when there is more. */
export function checkPlayerHp(): void {
  const hero = emIns.firstPlayer?.fighterObject;
  const { cfgId } = gd.running;
  if (!hero || (cfgId && cm.duplicate[cfgId]?.duplicateType === TWO_SIDES)) return;
  const share = hero.maxHp > 0 ? hero.delayhp / hero.maxHp : 0;
  const [warnBelow = 0, closeFrom = 0, above = EXPERIENCED] = constants.HpTipsSet;
  const isLow = isOn(Setting.LOW_HEALTH) && share > 0 && share < warnBelow / 100;
  if (isLow && gd.arpgInst.hpRemindBol && gd.map.config.alert === 1 && gd.player.level > above) {
    gd.arpgInst.hpRemindBol = false;
    uim.show(WARNING);
    return;
  }
  // No potion helps the dead.
  const isPast = share >= closeFrom / 100 || share === 0;
  if (isPast && uim.getUI(WARNING)) uim.hide(WARNING);
}
