/*
 * Draws the halls and floors of the tower with the visits left, and holds the popups for entering
 * a floor and for buying the privilege. Whether a place is open is asked of `gd.training` each
 * time, and the row's look, its tap, the dots and the scroll position all go by that one answer. A
 * hall leads straight to the challenge, while a floor first opens the join popup with its row as
 * data. Refreshing requests the counts, and drawing derives everything from `gd` and the config
 * tables.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { globalNumber } from '#logic/globals';
import { challenge } from '#logic/links';
import { toPay } from '#logic/host/pay';
import { countdownText } from '#logic/time/countdownText';
import { secondsLeft } from '#logic/time/server';
import { RoleModel } from '#net/models/RoleModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ViewHint } from '#ui/framework/ViewHint';
import { rewardCells } from '#ui/units/rewardCells';
import { showRow } from '#ui/framework/scrolling/showRow';

type Ground = RowOf<'chuangong'>[number];

const Kind = { HALLS: 1, FLOORS: 2 } as const;
const [PRIVILEGE, JOIN] = [409, 415];
const [RECHARGE, GIFT] = [46224, 46225];
/** The rows of `droplimit` that count visits. */
const Limit = { HALLS: 6, FLOORS: 7 } as const;
const ROW = 84;

const isPrivileged = (): boolean => gd.training.privilegeTime > 0;
/**
 * The condition for entry belongs to the map that the deliver row leads to. Without a deliver row
 * the lookup falls back to map 0, and a map without a condition gives an empty string.
 */
const gateOf = ({ deliverId }: Ground): string =>
  String(cm.map[cm.deliver[deliverId]?.toMapId ?? 0]?.condition ?? '');
const isOpen = (ground: Ground): boolean => gd.training.isOpenGround(ground);
/**
 * A missing privilege is named before the condition of the map, so a player lacking both reads
 * about the privilege first. A condition without text reads as open.
 */
const needOf = (ground: Ground): string =>
  ground.tequan && !isPrivileged() ? '需要传功特权' : getConditionShow(gateOf(ground)) || '已开放';

/**
 * A config row together with what differs between halls and floors, so that one renderer can serve
 * both lists.
 */
type Entry = Ground & { dot: boolean; enter(): void };

/** A training ground: a hall, or a floor of the tower. */
class GroundRow extends skinned(ItemRenderer<Entry>, 'GroundRowSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
    this.cursor = 'pointer';
    onTap(this, () => {
      // Tested at the moment of the tap and not remembered from the last draw, so a place that has
      // opened since lets the player in. A closed one answers with what it still needs.
      if (this.data && isOpen(this.data)) this.data.enter();
      else if (this.data) ncm.err(needOf(this.data));
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const open = isOpen(this.data);
    const name = cm.deliver[this.data.deliverId]?.showName ?? `第${this.data.num}层`;
    this.txt_name.text = name;
    // An open place of the privilege gets its own word, as `needOf` would show the condition of
    // the map instead.
    this.txt_need.text = this.data.tequan && open ? '已开通' : needOf(this.data);
    this.txt_need.textStyle = open ? 'good' : 'bad';
    this.img_lock.visible = !open;
    this.dots.updateHint(this, this.data.dot, 4, 3);
  }
}

/**
 * The tower where skills are handed down: halls and floors that are visited a few times a day. Who has felled somebody there
 * is taught, so the hero sets about it.
 */
export class ChuanGongTaPanel extends skinned(UIBase, 'ChuanGongTaPanelSkin') {
  protected override subjects = () => [gd.training, gd.bossChallengeData, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.halls.itemRenderer = this.floors.itemRenderer = GroundRow;
    onTap(this.btn_privilege, () => uim.showOrHide(PRIVILEGE));
  }

  override refr(): void {
    super.refr();
    // The counts of visits used in `draw` come from the drop limits, so they are requested anew
    // with each refresh.
    RoleModel.ins().send92();
    gd.bossChallengeData.sendGetDropLimit();
    const floors = this.tower();
    // The highest floor stands on top, the highest that is open comes into sight.
    showRow(this.scroller, ROW, Math.max(0, floors.findIndex(isOpen)));
  }

  private tower(): Ground[] {
    // `toReversed` makes a copy. Reversing in place would flip the shared config table at each
    // call.
    return (cm.chuangong[Kind.FLOORS] ?? []).toReversed();
  }

  protected override draw(): void {
    const { bossChallengeData } = gd;
    // Held at zero, so that more visits counted than the total allows, say 3 of 2, do not show as
    // -1.
    const left = (total: number, limit: number): number =>
      Math.max(0, total - bossChallengeData.getDropDataById(limit).dropNum);
    const ofFloors = left(gd.training.getChuanGongTaCount(), Limit.FLOORS);
    const ofHalls = left(gd.training.getGongFaDianCount(), Limit.HALLS);
    this.rewards.show({ name: '传功塔奖励', left: ofFloors, unit: '次' });
    this.reverts.show({ name: '功法殿参悟', left: ofHalls, unit: '次' });
    // While visits are left, a dot leads to the highest place that is open.
    const halls = cm.chuangong[Kind.HALLS] ?? [];
    // Halls stay in table order, so the highest open one is the last match. The floors below are
    // already reversed, so there `find` takes the first. With no visits left neither gets a dot.
    const hall = ofHalls > 0 ? halls.findLast(isOpen) : undefined;
    this.halls.show(
      halls.map((one) => ({ ...one, dot: one === hall, enter: () => challenge(one.deliverId) })),
    );
    const floors = this.tower();
    const floor = ofFloors > 0 ? floors.find(isOpen) : undefined;
    // The outer call binds the floor and the inner one is what the tap runs. The `void` drops
    // whatever `show` returns.
    const join = (one: Ground) => (): void => void uim.show(JOIN, new UIData(one));
    // The dot compares the config rows themselves, before the spread copies them. Comparing the
    // copies would never match.
    this.floors.show(floors.map((one) => ({ ...one, dot: one === floor, enter: join(one) })));
    this.txt_state.text = isPrivileged() ? '已激活' : '未激活';
    this.txt_state.textStyle = isPrivileged() ? 'good' : 'bad';
    this.light.effect = isPrivileged() ? 9201 : 0;
  }
}

/** A floor of the tower: what it gives, and the way in. */
export class ChuanGongJoinPop extends skinned(PopUpBase<Ground>, 'ChuanGongJoinPopSkin') {
  protected override subjects = () => [gd.training];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_ioin, () => {
      // The condition is not tested here, only shown in colour by `draw`. The tap passes the
      // deliver id on to `challenge`.
      if (this.opd.data) challenge(this.opd.data.deliverId);
    });
  }

  protected override draw(): void {
    const { data: floor } = this.opd;
    if (!floor) return;
    const gate = gateOf(floor);
    this.txt_title.text = `传功塔·第${floor.num}层`;
    this.list.show(rewardCells(floor.showReward));
    // Text and colour come from the same condition string, so they have to be changed together. An
    // empty text reads as no condition at all.
    this.txt_need.text = `进入条件：${getConditionShow(gate) || '无'}`;
    this.txt_need.textStyle = checkCondition(gate) ? 'good' : 'bad';
  }
}

/** The privilege of the tower: more visits, and a hall of its own. */
export class ChuanGongPrivilegePop extends skinned(PopUpBase, 'ChuanGongPrivilegePopSkin') {
  protected override subjects = () => [gd.training];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_buy, () => {
      // The button stays in place while the privilege runs and only changes its label, so a second
      // purchase has to be stopped here.
      if (isPrivileged()) ncm.err('特权已开通');
      else toPay(globalNumber(RECHARGE));
    });
  }

  protected override draw(): void {
    this.list.show(rewardCells(cm.global[GIFT]?.value));
    const price = cm.recharge[globalNumber(RECHARGE)]?.rmb ?? 0;
    this.btn_buy.label = isPrivileged() ? '已开通' : '立即开通';
    const left = secondsLeft(gd.training.privilegeTime);
    // The price is read from the same recharge row that the button pays for, and a missing row
    // shows 0. Once the privilege is active, the remaining time takes the place of the price.
    this.txt_price.text = isPrivileged() ? `剩余${countdownText(left, { units: 2 })}` : `${price}元`;
  }
}
