/*
 * Spreads the replies of HuntModel and CompoundModel over the data objects that keep them. Some go
 * straight to a method, others are first sorted by warehouse type or activity id. The ring
 * activity is kept out of replies 25, 26 and 34 and is counted through reply 32 instead. There
 * takeSpecialHunt reads the activity's row and chooses between huntCounts and digMap, or serves
 * both.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { CompoundModel } from '#net/models/CompoundModel';
import { HuntModel } from '#net/models/HuntModel';
import { cm, gd } from '#registry';
import { Control } from './Control';

/** The hunt for special rings has no list of its own. */
const RINGS = 103701;
const HOLIDAY_HUNT = 21015;
/** Pages of activities whose hunts are counted, drawn or kept in another way. */
const Page = { Counted: [103702, 19994], Draw: 103704, DragonBalls: 13 } as const;
const COUNTED_TYPE = 19992;
const HUNT_WAREHOUSE = 1;
const PERSONAL = 1;

/** Treasure hunts and digs, and compounding. */
export class XunBaoControl extends Control {
  constructor() {
    super();
    this.pass(HuntModel, 'xunbao', {
      3: 'showHuntResult',
      7: 'setRecordsInfo',
      10: 'setSZBoxInfo',
      12: 'showActivityHuntResult',
      14: 'setActivityRecordsInfo',
      16: 'setEquipRecord',
      27: 'updateXunbao8888Log',
    });
    this.on(HuntModel, {
      // Warehouse type 1 fills the hunt warehouse, and every other type goes to setXunLongInfo.
      5: (items) => {
        if (items.warehouseType === HUNT_WAREHOUSE) gd.huntStorage.setWareHouseInfo(items);
        else gd.huntStorage.setXunLongInfo(items);
      },
      25: (hunt) => {
        if (hunt.activityId !== RINGS) gd.xunbao.updateXunbao8888Info(hunt);
      },
      26: (hunt) => {
        if (hunt.activityId !== RINGS) gd.xunbao.setXunbao8888Info(hunt);
      },
      // Whose dig it was matters for the log line alone: digMap gets the digs of all players.
      31: (dig) => {
        const now = new Date();
        const digger = dig.roleId.equals(gd.player.uid) ? '自己' : '别人';
        console.log(`${digger}挖宝，时间[${now.toLocaleTimeString()}:${now.getMilliseconds()}]`);
        gd.digMap.udpateShenjiaXunbaoQuanfu(dig);
      },
      32: takeSpecialHunt,
      34: (pool) => {
        if (pool.activityId !== RINGS) gd.digMap.setXunbaoMap(pool);
      },
    });
    this.after(HuntModel, [3], () => gd.rewardDots.checkXunBaoCan1(false));
    this.after(HuntModel, [5, 32], () => gd.angler.prepareCheck('activityDots', 'checkActivityPages'));
    this.takeCompounds();
  }

  private takeCompounds(): void {
    this.pass(CompoundModel, 'crafting', { 15: 'updateBlessInfo', 21: 'compoundExtraProbability' });
    this.tell(CompoundModel, 'bag', { 4: 319, 11: 552 });
    this.after(CompoundModel, [4], () => gd.makingDots.checkCompoundAngler());
    this.on(CompoundModel, {
      2: ({ configId }) => gd.runes.runeCompound(configId),
      16: (blessings) => {
        gd.crafting.blessStrArr = blessings;
        gd.bag.sendNotif(574, blessings);
      },
    });
  }
}

/** What an activity's hunt has given to the player himself: each kind of hunt keeps it in its own way. */
function takeSpecialHunt(hunt: Reply<typeof HuntModel, 32>): void {
  const { activityId, specialPersonList } = hunt;
  const row = cm.activitys[activityId];
  // An activity without a row gets page 0, which matches none of the pages. Unless its id is one
  // of the two named ones, it ends at digMap.
  const page = row?.showType ?? 0;
  if (activityId === RINGS || (Page.Counted as readonly number[]).includes(page)) {
    return gd.huntCounts.updateTeJieXunBaoCount(hunt);
  }
  // There is no return here on purpose of the cases below: a row with page 103704 and activityType
  // 19992 is both drawn and counted, and one with page 103704 alone still goes on to digMap.
  if (page === Page.Draw) gd.huntCounts.updateChoujiangNew(hunt);
  if (activityId === HOLIDAY_HUNT || row?.activityType === COUNTED_TYPE) {
    return gd.huntCounts.updateTeJieXunBaoCount(hunt);
  }
  console.log('返回特殊寻宝表现', hunt);
  console.log('个人  actId', activityId, '列表：', specialPersonList);
  if (page === Page.DragonBalls) return gd.huntCounts.updateLongZhuData(hunt);

  let personCount = 0;
  const specialList = present(specialPersonList).map(({ treasure, count }) => {
    // The id stands after the '#' if there is one: '5#12' gives first '5' and second '12', so
    // treasureId is '12'. A plain '7' has no second part and is itself the id.
    const [first = '', second] = treasure.split('#');
    // Only an entry without '#' sets the player's own count, so '7' with count 9 makes personCount
    // 9. Of several such entries the last one wins, and without any it stays 0.
    if (second === undefined) personCount = count;
    return { treasureId: second ?? first, count };
  });
  gd.digMap.udpateShenjiaXunbaoPerson({ specialList, personCount }, PERSONAL);
}
