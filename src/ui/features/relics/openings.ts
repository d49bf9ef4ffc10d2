/*
 * Prepares the game state on which each relic window is opened, keyed by window id. An entry fills
 * the bag and the data models directly, then returns the window's arguments through of(). The
 * helpers build on each other: setStones() starts with activate(), and several entries add gear or
 * other data on top. All of them write to the shared gd models, so the order of calls within an
 * entry matters.
 */
import { RelicTrack } from '#config/rows/shengqi';
import { TianguanModel } from '#net/models/TianguanModel';
import { blankListing } from '../../../../sandbox/server/blank';
import { fillBag, items } from '../../../../tests/harness/bag';
import { dress, know, of, type Openings } from '../../../../tests/harness/opening';
import { RecycleKind } from '#data/bag/RecyclingData';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';

/** Some relics with stars, and shards for more. */
function activate(): void {
  fillBag(
    { itemId: 5637, count: 6 },
    { itemId: 5638, count: 8 },
    { itemId: 8013, count: 3 },
    { itemId: 5001, count: 4 },
    { itemId: 5002, count: 1 },
    10022,
    10032,
    10042,
    10063,
    10073,
    10083,
    10043,
  );
  // Two of the items just put in the bag get an entry under RELIC; 10042 is also the number that
  // the 849 entry passes to its window.
  gd.recycling.recycleLog = { 10042: { [RecycleKind.RELIC]: true }, 10063: { [RecycleKind.RELIC]: true } };
  // Relic group to star level, spread so that low, middle and high levels all appear.
  const stars = { 531: 7, 532: 3, 533: 1, 536: 10, 540: 2 };
  gd.shengqi.saveInfo(
    Object.entries(stars).map(([group, level]) => {
      // A row id is the group followed by four digits of level: group 531 at level 7 gives
      // 5310007.
      const value = Number(group) * 10_000 + level;
      const levels = { key: RelicTrack.LEVELS, value: Number(group) * 10_000 + 3 };
      // A relic with a single star gets no LEVELS entry, so here 533 is the one without it; the
      // others all stand at level 3 on that track.
      const cfgId = [{ key: RelicTrack.STARS, value }, ...(level > 1 ? [levels] : [])];
      const shenZhu = [
        [0, 3],
        [1001, 113],
        [1002, 122],
        [2001, 215],
        [3001, 311],
      ].map(([key = 0, node = 0]) => {
        return { key, value: node };
      });
      // Tempering follows the stars: 531, 532 and 536 have more than two and get id 3, while 533
      // and 540 stay at 0.
      return { group: Number(group), cfgId, shenZhu, cuiLianExp: 60, cuiLianId: level > 2 ? 3 : 0 };
    }),
  );
}

/** Stones in the sockets of the first relic, and more in the bag. */
function setStones(): void {
  activate();
  fillBag(
    { itemId: 5001, count: 4 },
    { itemId: 5002, count: 1 },
    { itemId: 5011, count: 2 },
    { itemId: 1, count: 900 },
  );
  // Four open sockets, the first two filled and the last two empty.
  const lingShiList = [5002, 5011, 0, 0].map((lingShiId, index) => ({ index, state: 1, lingShiId }));
  const rings = items(14041, 14042, 14043);
  gd.worn.setEquipInfo(rings.map((ring, i) => ({ ...ring, index: 41 + i })));
  // The ring has the same stones, but its fourth socket (index 3) gets state 0, so that a closed
  // one is there too.
  const inRing = lingShiList.map((socket) => ({ ...socket, state: Number(socket.index < 3) }));
  // One list serves both kinds of holder: 531 is a relic group, 41 the index at which the first
  // ring is worn.
  const hunShiList = [
    { mijiIndex: 531, lingShiList },
    { mijiIndex: 41, lingShiList: inRing },
  ];
  gd.xinfa.initXinfaInfo({ hunShiList, baoShiList: [] });
}

/** Worn gear with inscriptions, and more of them in the bag. */
function inscribe(): void {
  dress();
  const mingwenList = [5401, 5402, 5411, 5412].map((configId, i) => {
    return { configId, uniqueId: Long.fromNumber(70 + i), count: 2 + i };
  });
  know('bag', { mingwenList });
  // Eight slots of three sockets make 24 entries; in each slot the first holds 5402, the second is
  // open and empty, the third is locked.
  const slots = [1, 2, 4, 5, 6, 7, 8, 9].flatMap((subType) =>
    [5402, 0, 0].map((id, index) => ({ subType, index, id, unlock: Number(index < 2) })),
  );
  gd.mingwenData.updateMingWenData(slots);
}

/** Two artifacts, one of which has something for today. */
const grant = () => {
  fillBag(2143);
  const fakeVipList = [1, 2].map((level) => ({ level, isReceivePrize: 1, dayReward: 0 }));
  gd.goalVipData.updateData({ fakeVipList } as never);
  return of(null, 0);
};

export const openings: Openings = {
  590: () => {
    inscribe();
    return of(null, 0);
  },
  546: grant,
  246: () => {
    setStones();
    return of({ sub: 531, cfg: cm.xinfacfg[5001], type: 1 });
  },
  349: () => {
    setStones();
    return of(null);
  },
  247: () => {
    setStones();
    return of(null);
  },
  245: () => {
    setStones();
    const passes = { ...blankListing(TianguanModel, 1)[0]!, dalu: 1000, layer: 2, saoDang: 2 };
    gd.tianguanData.updateTianGuanInfo([{ ...passes, boxRound: 2, boxProgress: 45, yuanWangList: [1, 3] }]);
    // Runs a second time, after setStones() has already called it, so that its bag and relics are
    // the last ones written before the window opens.
    activate();
    return of(null, 0);
  },
  3453: () => {
    activate();
    gd.worn.setEquipInfo(items(31901, 32002, 32104).map((piece, i) => ({ ...piece, index: 319 + i })));
    return of(null, 0);
  },
  355: () => {
    activate();
    return of(null);
  },
  667: () => {
    fillBag();
    // The same inscription may appear more than once, so each copy gets its own uniqueId, from 1
    // to 5.
    const held = [5401, 5402, 5401, 5411, 5402].map((configId, i) => ({
      configId,
      uniqueId: Long.fromNumber(i + 1),
    }));
    know('bag', { mingwenList: held });
    return of(null);
  },
  849: () => of(10042),
};
