/*
 * Sets up a hero for each gear window, keyed by the window's number, and returns the arguments to
 * open it with. An entry first changes the shared game data, then names the page; where it returns
 * a list, the window is opened in more than one way. Windows with like needs share a helper.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { dress, know, of, type Openings } from '../../../../tests/harness/opening';
import { gd, type WindowArgs } from '#registry';

/** A hero whose sword and belt hold something, with more of it in his bag. */
function forge(): void {
  // Has to come first: the insets below are written onto the pieces it puts on. A slot without a
  // piece is passed over, as its insets go to a throwaway object.
  dress();
  const filled = { 1: { gemId: 60501, tiTanGemId: 60101, hunDunGemId: 60201 }, 7: { gemId: 60502 } };
  for (const [slot, insets] of Object.entries(filled))
    Object.assign(gd.worn.equipInfo[Number(slot)] ?? {}, insets);
  fillBag(
    60501,
    60502,
    60101,
    60102,
    60201,
    60202,
    11013,
    ...items(10043).map((item) => ({ ...item, gemId: 60501 })),
  );
}

/**
 * Returns a function, so that nothing is changed until the window's turn comes.
 */
const forged = (page: number) => () => {
  forge();
  return of(null, page);
};

/** Some souls and magic weapons, in gear and in the bag. */
function tame(): void {
  dress();
  // Rates climb by 900 from 8000 to 11600, so that the weapons differ; only the first two carry a
  // buff.
  const magic = items(60401, 60402, 60411, 60413, 60414).map((item, i) => {
    return { ...item, magicWeaponAttributeRate: 8000 + 900 * i, magicWeaponBuffId: i < 2 ? 1 : 0 };
  });
  const stacks = [5634, 5642].map((itemId) => ({ itemId, count: 9 }));
  fillBag(...magic, ...stacks);
  const held = { magicWeaponRate: 11_000, magicWeaponBuffId: 2 };
  // Places 101 and 501 are filled; 102, 201 and 901 are open but empty.
  gd.magicweapon.updateKongData({
    configIdList: [101, 102, 201, 501, 901],
    weaponList: [
      { slotConfigId: 101, itemConfigId: 60401, count: 14, ...held },
      { slotConfigId: 501, itemConfigId: 60402, count: 3, ...held },
    ],
  });
}
const tamed = (): WindowArgs => {
  tame();
  return of(null, 0);
};

function cast(): void {
  dress();
  gd.zhuangbeishenzhuData.updateData([
    { stdMode: 1, cfgId: 11, rate: 6000 },
    { stdMode: 2, cfgId: 20, rate: 5000 },
  ]);
}

const holy = () => {
  fillBag(90111, 90122, 90113, 90134, 90165);
  return of(null);
};

export const openings: Openings = {
  455: () => {
    const [blade] = items(14111);
    gd.worn.setEquipInfo([{ ...blade!, index: 11 }]);
    Object.assign(gd.worn.equipInfo[11] ?? {}, { longHunMix: [{ key: 1, value: 8013 }] });
    fillBag(14111, 8014, 8015, 8023, { itemId: 5635, count: 9 });
    return [of(null, 0), of(null, 2)];
  },
  // Page 1 lists free pieces, so the filled slot 5 shows only on the other page.
  324: () => {
    dress();
    fillBag(60211, 60212, 60221);
    Object.assign(gd.worn.equipInfo[5] ?? {}, { strangeFireId: 60212 });
    return of(null, 1);
  },
  3571: () => {
    cast();
    return of(null, 0);
  },
  564: holy,
  568: holy,
  // An empty object is enough to own a title, as forging only asks whether the entry exists.
  378: () => {
    dress();
    know('fame', { titleDic: { 5101: {} } });
    return [of(null, 402), of(null, 0)];
  },
  3436: () => {
    dress();
    fillBag(70101, 70201);
    return of(null, 0);
  },
  383: tamed,
  3435: tamed,
  392: forged(0),
  3431: forged(0),
  3432: forged(1),
  3433: forged(0),
  3452: forged(0),
  585: () => {
    cast();
    return of(1);
  },
  589: () => {
    cast();
    fillBag({ itemId: 8011, count: 9 }, { itemId: 8012, count: 9 }, { itemId: 1, count: 5000 });
    gd.equipJuexing.updateJueXingInfo([
      { key: 1, value: 102 },
      { key: 2, value: 201 },
    ]);
    return of(null, 0);
  },
};
