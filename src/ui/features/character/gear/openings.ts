/*
 * Gives window ids the state that they are opened with. own dresses the hero, fills his bag and
 * stores relic levels before it returns null as the opening data; the windows of another player
 * use view instead.
 */
import { fillBag, items } from '../../../../../tests/harness/bag';
import { of, type Openings } from '../../../../../tests/harness/opening';
import { gd } from '#registry';
import { view } from '../openings';

const own = () => {
  // Slot to item. Several kinds of gear have two or more pieces here, so filled and empty cells
  // show side by side.
  const gear = {
    331: 33002,
    334: 33005,
    340: 33011,
    753: 75004,
    756: 75007,
    750: 75001,
    550: 55001,
    554: 55401,
    802: 88021,
    804: 88041,
    159: 90006,
    161: 90016,
    959: 95901,
    962: 95904,
    1001: 100101,
    1006: 100106,
  };
  const pieces = items(...Object.values(gear));
  gd.worn.setEquipInfo(pieces.map((piece, i) => ({ ...piece, index: Number(Object.keys(gear)[i]) })));
  fillBag(88022, 88011, 55001);
  // The group times 10,000 plus the level: group 531 at level 2 gives 5310002.
  const stars = (group: number, level: number) => [{ key: 2, value: group * 10_000 + level }];
  // The three groups get the levels 2, 5 and 8.
  const relics = [531, 533, 540].map((group, i) => ({ group, cfgId: stars(group, 2 + 3 * i) }));
  gd.shengqi.saveInfo(relics.map((relic) => ({ ...relic, shenZhu: [], cuiLianExp: 0, cuiLianId: 0 })));
  return of(null);
};

export const openings: Openings = {
  ...Object.fromEntries([511, 540, 613, 624, 626, 631, 635, 636, 701, 797].map((id) => [id, own])),
  3573: own,
  ...Object.fromEntries([612, 627, 633, 640, 702, 715, 868].map((id) => [id, view])),
};
