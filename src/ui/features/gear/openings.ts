import { fillBag, items } from '../../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

/** A hero whose sword and belt hold something, with more of it in his bag. */
function forge(): void {
  dress();
  const filled = { 1: { gemId: 60501, tiTanGemId: 60101, hunDunGemId: 60201 }, 7: { gemId: 60502 } };
  for (const [slot, insets] of Object.entries(filled))
    Object.assign(gd.player.equipInfo[Number(slot)] ?? {}, insets);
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

const forged = (page: number) => () => {
  forge();
  return of(null, page);
};

export const openings: Openings = {
  392: forged(0),
  3431: forged(0),
  3432: forged(1),
  3433: forged(0),
  3452: forged(0),
  589: () => {
    dress();
    fillBag({ itemId: 8011, count: 9 }, { itemId: 1, count: 5000 });
    gd.equipJuexing.updateJueXingInfo([
      { key: 1, value: 102 },
      { key: 2, value: 201 },
    ]);
    return of(null, 0);
  },
};
