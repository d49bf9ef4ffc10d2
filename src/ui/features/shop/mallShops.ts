import { checkCondition } from '#logic/conditions/check';
import { entries, fields, toNumber } from '#logic/text/joined';
import { cm } from '#registry';
import type { Choice } from '#ui/units/common/ChoiceTabs';

const [NAMES, SHOPS] = [43233, 43234];

interface MallShop extends Choice {
  isOpen: boolean;
}

/** The shops that are tabs of the mall: "place#condition#shop", with their names at the same places of another row. */
export function mallShops(): MallShop[] {
  const names = entries(cm.global[NAMES]?.value, '&').map((entry) => fields(entry)[1] ?? '');
  return entries(cm.global[SHOPS]?.value, '|').map((entry, i) => {
    const [, condition, shop] = fields(entry);
    return { key: toNumber(shop), name: names[i] ?? '', isOpen: checkCondition(condition) };
  });
}
