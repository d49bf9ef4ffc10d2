/*
 * Shows the two stamina zones on one page and lets the player sweep a map without a visit. The
 * field `kind` selects the entry of `zones`, and the stamina held, its maximum, its growth, the
 * help and the sweep row all follow from it. A sweep finds its map, tests condition and cost, may
 * ask about spending a token, and then sends the request. What was won arrives later through
 * `update`.
 */
import { checkCondition } from '#logic/conditions/check';
import { globalNumber, zoneStamina } from '#logic/globals';
import { checkCostItems } from '#logic/items/costs';
import { getConditionListShow } from '#logic/conditions/show';
import { leave } from '#logic/links';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { itemCount, sumCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { canPay } from '#ui/units/common/Act';
import { ZonePage } from './ZonePage';

const [OFFERS, CARDS, USE_ITEMS] = [408, 244, 750];
const POTION = 20010351;
const CARD = 201119;
const SWEEP_OPEN = 46235;
const SWEPT = 747;

/**
 * The keys are the values of `kind`, which are also matched against the `type` column of the sweep
 * table.
 */
const zones = {
  1: { ...zoneStamina[1], name: '洪荒战场', help: 2822 },
  2: { ...zoneStamina[2], name: '混沌仙境', help: 2823 },
} as const;
type Zone = keyof typeof zones;

/** The wild zones: each visit costs stamina. Who has the card sweeps them without going there. */
export class HongHuangShenYuView extends skinned(ZonePage, 'HongHuangShenYuPanelSkin') {
  protected override subjects = () => [
    gd.funds,
    gd.honghuang,
    gd.bag,
    gd.xuanShang,
    gd.recharge,
    gd.serv,
    gd.bossChallengeData,
  ];
  protected kind: Zone = 1;

  protected override myCreated(): void {
    super.myCreated();
    this.kinds.show([1, 2].map((key) => ({ key, name: zones[key as Zone].name })));
    this.kinds.onChoose((kind) => {
      // Set before the tab and the list are worked out again, since the getters of this page read
      // it.
      this.kind = kind as Zone;
      this.tabs.chosen = this.wanted().group;
      this.regrouped();
      this.turnList();
    });
    onTap(this.btn_sweep, () => this.sweep());
    onTap(this.btn_offers, () => {
      leave();
      uim.show(OFFERS, new UIData(null, 1));
    });
    onTap(this.btn_card, () => uim.show(CARDS, new UIData(null, 0)));
  }

  override refr(): void {
    // Anything but 2 from the opener means the first zone. This comes before the base refresh, so
    // that nothing there works with the zone of an earlier opening.
    this.kind = Number(this.opd.data) === 2 ? 2 : 1;
    this.kinds.chosen = this.kind;
    super.refr();
    HonghuangModel.ins().send6();
    HonghuangModel.ins().send14();
  }

  private get held(): number {
    // Stamina is itself an item in the bag, a different one for each zone, so its count there is
    // the points left.
    return gd.bag.getCount(zones[this.kind].item, true);
  }

  private get most(): number {
    // The maximum is the third number of the config value. Both a missing number and a 0 give 10.
    return numberAt(cm.global[zones[this.kind].most]?.value, 2) || 10;
  }

  /** The server second at which one more point has grown; 0 while none grows. */
  private get next(): number {
    const { pace, sooner } = zones[this.kind];
    const bonus = gd.honghuang.isPrivilegeTime() ? globalNumber(sooner) : 0;
    // The config counts in minutes and the result is in seconds. A pace of 6 with a bonus of 1
    // gives 300, and a missing pace counts as 6.
    const interval = 60 * ((numberAt(cm.global[pace]?.value, 1) || 6) - bonus);
    const since = gd.honghuang.getHongHuangTiLiUpdateTime(this.kind);
    const now = serverNow() / 1000;
    // Nothing grows when stamina is full or when the starting time still lies ahead. An interval
    // brought to zero or below by the bonus ends here too, before it can become a divisor.
    if (this.held >= this.most || since > now || interval <= 0) return 0;
    // Steps from the start to the first full interval after now. With a start of 1000, an interval
    // of 360 and now at 1800, two steps have passed, so the third is due at 2080. Exactly on a
    // step, the following one is returned.
    return since + (Math.floor((now - since) / interval) + 1) * interval;
  }

  protected override allowanceOf(boss: Boss): Allowance {
    // Read once, so the button acts on the same numbers the bar was given. With 7 held of 10 it
    // offers to use at most 3.
    const { held, most } = this;
    const buy = (): void => {
      if (held >= most) ncm.err('当前体力已满');
      else if (gd.bag.getCount(POTION, true) <= 0) gd.using.showLack(POTION);
      else uim.show(USE_ITEMS, new UIData(POTION, cm.honghuangconfig[boss.key]?.cost, most - held));
    };
    return { name: '体力', left: held, most, next: this.next, gain: '后提升1点', buy };
  }

  protected override helpOf = (): number => zones[this.kind].help;

  protected override drawBoss(): void {
    const canSweep = checkCondition(cm.global[SWEEP_OPEN]?.value);
    this.btn_sweep.visible = canSweep;
    const row = this.swept;
    const place = this.rows.find(({ sub }) => sub === row?.sub);
    const name = cm.map[place?.mapCfgId ?? 0]?.name ?? '';
    this.txt_sweep.text = canSweep ? `扫荡${name}：${itemCount(row?.cost)?.count ?? 0}点体力` : '';
    this.btn_card.visible = canSweep && !gd.funds.checkOpenYuekaByActId(CARD);
  }

  /** The last map without a gap before it. */
  private get swept() {
    const rows = rowsWith(cm.honghuangsaodang, 'type', this.kind);
    const rowOf = (sub: number) => rows.find((row) => row.sub === sub);
    let row = rowOf(1);
    // Climbs one map at a time and stops at the first that is missing or whose condition fails. If
    // maps 1, 2 and 4 would pass but 3 does not, the result is map 2.
    for (let next = rowOf(2); next && checkCondition(next.condition); next = rowOf(next.sub + 1)) row = next;
    return row;
  }

  private sweep(): void {
    const row = this.swept;
    if (!row) return;
    // `swept` returns map 1 without testing it, so its condition still has to be checked before
    // sending.
    if (!checkCondition(row.condition)) return ncm.err(getConditionListShow(row.condition));
    if (!canPay(row.cost)) return;
    const { id, awakeCost } = row;
    const send = (useToken: boolean): void => HonghuangModel.ins().send23(id, useToken);
    // Without a token cost, or when the token cannot be paid, the plain sweep goes out at once and
    // no question is asked.
    if (!awakeCost || !checkCostItems(awakeCost, true)) return send(false);
    // Any answer other than agreeing sends nothing, so declining drops the whole sweep and does
    // not turn it into one without the token.
    const run = (answer: number): void => {
      if (answer === AlertDialog.AGREE) send(true);
    };
    const token = '<font color="#01F801">觉醒令</font>';
    AlertDialog.showAlert(
      `检测到您的背包中拥有${token}，本次扫荡是否消耗<font color="#01F801">1个觉醒令</font>获得更高奖励？`,
      '提示',
      ['取 消', '确 认'],
      { run },
    );
  }

  override update(id: number, data?: unknown): void {
    if (id !== SWEPT) return;
    // The list may hold nulls, which have to go before the entries are taken apart.
    const won = present(data as ({ key: number; value: number } | null)[]);
    const sums = sumCounts(won.map(({ key, value }) => ({ itemId: key, count: value })));
    // Counts of the same item are summed first, so 2 and 3 of item 7 become one entry `7#5`.
    // Sorting by id keeps the order steady from one sweep to the next.
    const items = [...sums].toSorted(([a], [b]) => a - b).map(([itemId, count]) => `${itemId}#${count}`);
    if (items.length > 0) this.won.show(items.join('&'));
  }
}
