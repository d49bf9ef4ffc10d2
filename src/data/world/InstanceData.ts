import { checkCondition } from '#logic/conditions/check';
import { lists } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { LandTreasureModel } from '#net/models/LandTreasureModel';
import type { MapModel } from '#net/models/MapModel';
import { PlayModel } from '#net/models/PlayModel';
import type { ShobakModel } from '#net/models/ShobakModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type Play<N extends keyof (typeof PlayModel)['replies']> = Reply<typeof PlayModel, N>;

const FRONT_LINE = 6;

/** Maps that many play together: entering them, and what their players have done. */
export class InstanceData extends DataBase {
  /** How often items and offers were used, by their id. */
  itemUseMark: Record<number, number> = {};
  sbkScore?: Reply<typeof ShobakModel, 7>;
  /** 2: the player is busy with something that no window may cover. */
  operateBool = 0;
  dumTimes = 0;
  dreamlandTime = 0;
  mapPlayRemainTime = 0;
  guwuTime = 0;
  guwuTimes = 0;
  hurtBossRank: Play<31> = [];
  monsterPanelInfo: OnMap<80> | undefined;
  monsterPanelInfo2: Record<number, OnMap<80>> = {};
  miGongBossState: OnMap<78> = [];
  kuangmaiInfo: OnMap<89> | undefined;
  lsTreasureOwner: Reply<typeof LandTreasureModel, 1> | undefined;
  lsJifen = 0;
  receivedId = 0;

  sendReqEnterArpgMapMessaged(mapId: number): void {
    PlayModel.ins().send3(mapId);
  }

  updateMonsterPanelInfo(info: OnMap<80>): void {
    this.monsterPanelInfo = info;
    this.monsterPanelInfo2[info.mapId] = info;
    this.sendNotif(Notif.TIMED_MONSTERS, info);
  }

  updateMiGongBossState(bosses: OnMap<78>): void {
    this.keep('miGongBossState', bosses, 543);
  }

  updateKuangMaiInfo(info: OnMap<89>): void {
    this.keep('kuangmaiInfo', info, 781);
  }

  setHurtBossRank(ranking: Play<31>): void {
    this.keep('hurtBossRank', ranking);
  }

  getGuwuTime(time: number): void {
    this.keep('guwuTime', time, 505);
  }

  setGuwuAllCount(count: number): void {
    this.keep('guwuTimes', count, 505);
  }

  /**
   * The bosses of the front line, joined by "#", and whether they stand on the extra map: they do once those of the main
   * map have all died, as long as the battle lasts.
   */
  getZhanXianCurMonsterData(
    row = cm.kuafuzhanchang[FRONT_LINE],
  ): readonly [ids: string, isExtraMap: boolean] {
    const [main = '', extra = ''] = row?.monsterid?.split('|') ?? [];
    const panel = row && this.monsterPanelInfo2[row.mapid];
    if (!row || !panel || !checkCondition(row.activityTime)) return [main, false];
    const isAlive = panel.monsterTimeList.some((entry) => {
      const [id = '', state] = entry.split('#');
      return lists(main, id) && Number(state) < 0;
    });
    return isAlive ? [main, false] : [extra, true];
  }
}
