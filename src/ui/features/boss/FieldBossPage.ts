import type { Mapplayinfo } from '#data/boss/BossData';
import { Die } from '#data/boss/BossData';
import { Notif } from '#data/Notif';
import { BoxUtil } from '#logic/items/BoxUtil';
import { leave } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { PlayModel } from '#net/models/PlayModel';
import { clock } from '#platform/services/Clock';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { needOf } from '#ui/units/bosses/bossOf';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act } from '#ui/units/common/Act';
import { fieldBosses, isOpen, returnOfField } from './FieldBossesPop';

const [WINDOW, LIST] = [854, 744];
const RULES = 1147;
/** The server's day from which a challenge may count twice. */
const DOUBLE_FROM = 26101;
/** Maps of this class hold the switch. */
const FIXED = 5;
const ANYBODY = { career: 0, sex: 0 };
const BOXES_MARK = 5;

const inSeconds = (left: number): number => Math.ceil(serverNow() / 1000) + left;

/** Bosses that call for challengers by themselves: who owns them, and what the hero wants to hear of each. */
class FieldBossPage extends skinned(BossPage, 'FieldBossPageSkin') {
  protected override subjects = () => [gd.boss, gd.bag, gd.arpgInst];
  private readonly kind = gd.boss.Boss_page_Yw;
  private enteredAt = -Infinity;

  private of = (id: number): Mapplayinfo | undefined => gd.boss.arpgBossInfoDic[id];

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => uim.show(LIST, new UIData(this.kind)), this.btn_list);
    this.chk_remind.onChange((on) => {
      if (this.boss) PlayModel.ins().send14(this.boss.key, Number(on));
      this.redraw();
    });
    this.chk_double.onChange(() => {
      this.double();
      this.redraw();
    });
  }

  private double(): void {
    if (!this.boss) return;
    const { key } = this.boss;
    if (gd.map.config.cls === FIXED) ncm.err('该场景无法进行设置');
    else PlayModel.ins().send27(key, gd.boss.bossDoubleDic[key] ? 0 : 1);
  }

  override refr(): void {
    super.refr();
    gd.boss.popMPTypeArr = [this.kind];
    if (gd.boss.popMPTypeArr.includes(gd.boss.mapPlayType)) uim.hide(WINDOW);
    else PlayModel.ins().send9(this.kind);
  }

  /** The server has let the hero in. */
  override update(id: number): void {
    if (id === Notif.MAP) leave();
  }

  protected override closed(): void {
    super.closed();
    gd.boss.popMPTypeArr = [];
    gd.boss.mapPlayId = 0;
  }

  /** The boss that the window was opened for. */
  private get asked(): number | undefined {
    return Number(this.opd.data) || undefined;
  }

  /** Else the hardest that he may fight now: each takes one of his few challenges. */
  protected override wanted(): { boss?: number } {
    const canFight = (record: Mapplayinfo): boolean => isOpen(record) && record.dieState === Die.ALIVE;
    const boss = this.asked ?? fieldBosses(this.kind).findLast(canFight)?.mapcfg.id;
    return boss ? { boss } : {};
  }

  protected override bosses(): readonly Boss[] {
    return fieldBosses(this.kind).map((record) => {
      const { mapcfg, num } = record;
      return {
        key: mapcfg.id,
        name: cm.monster[mapcfg.monsterId]?.name ?? '',
        monster: mapcfg.monsterId,
        living: `${num}人`,
        returns: returnOfField(record),
        need: needOf(mapcfg.condition),
        drops: () =>
          BoxUtil.getBoxList(numberAt(mapcfg.showRewards, 0), ANYBODY).map((cell) =>
            Object.assign(cell, { times: BOXES_MARK }),
          ),
      };
    });
  }

  protected override allowanceOf(): Allowance | undefined {
    const challenges = gd.boss.arpgMapInfo[this.kind];
    const left = gd.boss.arpgMapTimeDic[this.kind] ?? 0;
    return (
      challenges && {
        name: '剩余挑战次数',
        left: challenges.curNum,
        most: challenges.maxNum,
        next: left > 0 ? inSeconds(left) : 0,
      }
    );
  }

  protected override helpOf = (): number => RULES;

  /** The server decides, also about a boss that looks out of reach. */
  protected override actOf({ key }: Boss): Act {
    const run = (): void => {
      if (clock.now - this.enteredAt < 1000) return;
      this.enteredAt = clock.now;
      gd.arpgInst.fightOn(key);
      gd.inst.sendReqEnterArpgMapMessaged(key);
    };
    return { caption: '挑 战', run };
  }

  protected override drawBoss(boss: Boss | undefined): void {
    const record = this.of(boss?.key ?? 0);
    // With its death the window closes, unless the hero looks at another one by now.
    gd.boss.mapPlayId = boss?.key === this.asked ? (boss?.key ?? 0) : 0;
    this.txt_more.text = boss ? `当前归属：${record?.ownerName || '无'}` : '';
    const isReady = !!record && record.dieState === Die.ALIVE && (isOpen(record) || record.forgeryId > 0);
    this.btn_go.filters = isReady ? [] : [FilterUtil.FILTER_GRAY()];
    this.chk_remind.visible = !!boss;
    this.chk_remind.selected = !!boss && gd.boss.arpgBossSetDic[boss.key] === 1;
    this.chk_double.visible = !!boss && gd.serv.openDay >= numberAt(cm.global[DOUBLE_FROM]?.value, 0);
    this.chk_double.selected = !!boss && gd.boss.bossDoubleDic[boss.key] === 1;
  }
}

/** A boss of the fields is back: opened with its map. */
export class BossARPGListPop extends PopCommon {
  override radioName = ['拦路首领'];
  override pages = [FieldBossPage];

  /** Its argument is a kind of play. */
  protected override askedPage(): unknown {
    return undefined;
  }
}
