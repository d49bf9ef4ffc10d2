import { defineModel, f } from '../defineModel';
import { boolean, list, long, records, varInt } from '../fields';

/** Magic weapons and beast souls: compounding, inlaying, injecting and refining. */
export const MagicweaponModel = defineModel('MagicweaponModel', 244, {
  requests: {
    1: [f('recipeId', varInt)],
    3: [f('slotId', varInt)],
    4: [],
    5: [f('inlays', records({ weaponId: long, slotConfigId: varInt }))],
    6: [f('slotIds', list(varInt))],
    7: [f('slotId', varInt)],
    // `source` is 1 for a soul in a slot, 2 for one in the bag.
    8: [f('source', varInt), f('slotId', varInt), f('itemId', long)],
  },
  replies: {
    2: { itemConfigId: varInt, magicWeaponAttributeRate: varInt, magicWeaponBuffId: varInt },
    5: {
      configIdList: list(varInt),
      weaponList: records({
        slotConfigId: varInt,
        itemConfigId: varInt,
        magicWeaponRate: varInt,
        magicWeaponBuffId: varInt,
        count: varInt,
      }),
    },
    9: { type: varInt, slotConfigId: varInt, weaponId: long, succeed: boolean },
  },
});
