/*
 * Runs the furnace page: a figure that gains levels, a row of slots that refine souls, and a stage
 * reward to claim. Each slot draws itself from its record plus two local fields, whether the
 * player is choosing and which soul, and its button decides from the same state what to send.
 * Level, slots and stage are all read from gd.lianyaohuData. Requests go out through
 * LianyaohuModel, and the page doesn't change the records itself.
 */
import { ItemColumn } from '#config/rows/item';
import type { BagItem } from '#data/bag/BagData';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { cloneItem } from '#logic/gear/equipment';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import { Countdown } from '#logic/time/Countdown';
import { countdownText } from '#logic/time/countdownText';
import { secondsLeft } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import { cm, gd, ncm, uim } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { ViewHint } from '#ui/framework/ViewHint';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';

type Slot = NonNullable<Reply<typeof LianyaohuModel, 2>['LianYaoHuBean'][number]>;

const [COMPANIONS, ASSISTANT, HUNT] = [555, 556, 402];

const isSoul = (itemId: number): boolean => !!cm.lianyaohu_item[itemId];
/**
 * The highest grade comes first, so the first entry is the one preselected when choosing starts. A
 * missing grade counts as 0.
 */
const souls = (): BagItem[] =>
  gd.bag.itemList
    .filter(({ itemId }) => isSoul(itemId))
    .toSorted(
      (a, b) => (cm.item[b.itemId]?.[ItemColumn.grade] ?? 0) - (cm.item[a.itemId]?.[ItemColumn.grade] ?? 0),
    );

/** Leads to where souls are hunted. */
function hunt(): void {
  uim.hide(COMPANIONS);
  uim.show(HUNT, new UIData(null, 0, 0));
}

/** A place in which a soul is refined: it is chosen, waits for its time, is opened and then brings its reward. */
class FurnaceSlot extends skinned(ItemRenderer<Slot>, 'FurnaceSlotSkin') {
  private choosing = false;
  /**
   * Holds the key and not the item, because the list shows clones and the bag can change between
   * draws; chosen looks the item up again.
   */
  private soul: string | undefined;
  private readonly cell = this.grp_item.addChild(new BagEquipRenderBg());
  private readonly dots = new ViewHint();
  /**
   * When the time runs out the slot draws itself anew, which moves it from waiting to done without
   * a new record.
   */
  private readonly countdown = new Countdown(
    this,
    (left) => this.writeTime(left),
    () => this.dataChanged(),
  );

  constructor() {
    super();
    this.souls.itemRenderer = BagEquipRenderBg;
    this.souls.onItemTap(({ item }) => {
      this.soul = keyOf((item as unknown as BagItem).lid);
      this.dataChanged();
    });
    onTap(this.btn_add, () => {
      if (!gd.lianyaohuData.lianYaoHuAddRed()) return ncm.err('还没有妖魂');
      this.choosing = true;
      this.soul = keyOf(souls()[0]?.lid);
      this.dataChanged();
    });
    onTap(this.btn, () => this.act());
    this.own(() => this.dots.dispose());
  }

  /**
   * Undefined when none was taken or the soul has left the bag; the button then leads to the hunt
   * instead of sending an outdated lid.
   */
  private get chosen(): BagItem | undefined {
    return souls().find(({ lid }) => keyOf(lid) === this.soul);
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { itemId, endTime } = data;
    const reward = present(data.reward)[0];
    // Only an empty place can be filled.
    if (itemId) this.choosing = false;
    const isDone = itemId > 0 && secondsLeft(endTime) <= 0;
    this.btn_add.visible = !itemId && !this.choosing;
    this.souls.visible = this.choosing;
    this.souls.show(
      souls().map((item) =>
        Object.assign(cloneItem(item), { from: 1, count: 1, selected: keyOf(item.lid) === this.soul }),
      ),
    );
    this.txt_none.visible = this.choosing && souls().length === 0;
    this.grp_item.visible = itemId > 0;
    // Until the slot is opened the cell shows the soul itself; once there is a reward, its first
    // entry takes over with its own count.
    const shown = reward ? { id: reward.key, count: reward.value } : { id: itemId, count: 1 };
    this.cell.data = itemId ? GridFactory.createItemGridVo(shown.id, null, shown.count) : null;
    this.light.visible = itemId > 0 && !reward;
    const name = itemId ? (cm.item[itemId]?.[ItemColumn.name] ?? '') : '可祭炼';
    this.txt_title.text = this.choosing ? '妖魂选择' : name;
    this.txt_time.visible = itemId > 0;
    // Only a running refinement needs the countdown. Stopping it for empty and finished slots
    // keeps an earlier time from being written over the new state.
    if (itemId && !isDone) this.countdown.start(endTime);
    else this.countdown.stop();
    // The countdown is stopped by now, so the finished text has to be written here.
    if (isDone) this.writeTime(0);
    this.btn.label = this.caption(isDone, !!reward);
    const canAct = itemId ? isDone : !this.choosing && gd.lianyaohuData.lianYaoHuAddRed();
    // A filled slot has its dot on the main button once it is done. An empty one has it on the add
    // button until choosing starts, and then on the main button if a soul is chosen. The second
    // call settles the other button, so no old dot stays behind.
    this.dots.updateHint(itemId ? this.btn : this.btn_add, canAct);
    this.dots.updateHint(itemId ? this.btn_add : this.btn, !itemId && this.choosing && !!this.chosen);
  }

  private caption(isDone: boolean, hasReward: boolean): string {
    if (!this.data?.itemId) return this.choosing && this.chosen ? '确定' : '获取妖魂';
    return isDone && !hasReward ? '开启妖魂' : '领取奖励';
  }

  private writeTime(left: number): void {
    this.txt_time.text = left > 0 ? countdownText(left) : '已完成';
  }

  /**
   * The branches follow the life of a slot: fill it, or hunt if no soul is chosen, then wait, open
   * and collect. Time is checked before the reward, so an unfinished slot sends nothing. Without
   * data the defaults make it act as an empty slot.
   */
  private act(): void {
    const { itemId = 0, endTime = 0, lianYaoHuIndex = 0, reward } = this.data ?? {};
    const soul = this.choosing ? this.chosen : undefined;
    if (!itemId && soul) LianyaohuModel.ins().send3(soul.lid, lianYaoHuIndex);
    else if (!itemId) hunt();
    else if (secondsLeft(endTime) > 0) ncm.err('尚未祭炼完成');
    else if (present(reward).length === 0) LianyaohuModel.ins().send4(lianYaoHuIndex);
    else LianyaohuModel.ins().send7(lianYaoHuIndex);
  }
}

/** The reward of the next stage; none when all are taken. */
export function stageClaim(): Claim | undefined {
  const { levelReward = [], lianYaoHu = 0 } = gd.lianyaohuData.data ?? {};
  // The 0 covers an empty list, for which Math.max would give -Infinity. If there is no next
  // stage, the highest one taken stays on show: levelReward of 10 and 20 falls back to row 20.
  const last = Math.max(0, ...levelReward);
  const row = gd.lianyaohuData.nextStage;
  const shown = row ?? cm.lianyaohu[last];
  if (!shown?.reward) return undefined;
  return {
    key: `furnace${shown.id}`,
    reward: shown.reward,
    title: row ? `${row.level}阶领取` : '已满级',
    state: goalState(lianYaoHu >= shown.id, !row),
    claim: () => LianyaohuModel.ins().send6(shown.id),
  };
}

/** The furnace grows level by level, and refines the souls of demons in its places. */
export class FurnacePage extends skinned(FigurePage, 'FurnacePageSkin') {
  protected override subjects = () => [gd.lianyaohuData, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.slots.itemRenderer = FurnaceSlot;
    rules(this.btn_rules, () => this.row?.langid ?? 0);
    onTap(this.btn_assistant, () => uim.showOrHide(ASSISTANT));
  }

  override refr(): void {
    LianyaohuModel.ins().send1();
    const { args } = this.opd;
    // The assistant opens along with the page only if a third argument of 1 asks for it, and not
    // when it is open already.
    if (args.length === 3 && Number(args[2]) === 1 && !uim.getUI(ASSISTANT)) uim.show(ASSISTANT);
  }

  private get row() {
    return cm.lianyaohu[gd.lianyaohuData.data?.lianYaoHu ?? 0];
  }

  protected override stepOf(): Step | undefined {
    const now = this.row;
    // Holds the reason only while the condition isn't met; run then shows it and returns false
    // without sending.
    const unmet = checkCondition(now?.condition) ? undefined : getDiscontentCondition(now?.condition);
    return (
      now && {
        now,
        next: cm.lianyaohu[now.id + 1],
        deal: {
          caption: '升 级',
          price: now.costitem,
          lack: '道具不足',
          dot: gd.lianyaohuData.checkUpRed(),
          run: () => {
            if (!unmet) return LianyaohuModel.ins().send5();
            ncm.err(unmet);
            return false;
          },
        },
      }
    );
  }

  protected override figureOf(): Figure {
    const { row } = this;
    return { name: '炼妖壶', stage: `${row?.showlevel ?? 0}级`, picture: 'furnace' };
  }

  /** How much of what the next level burns is held. */
  private drawCoal(): void {
    // Without a cost the bar is full at 1 of 1. With 7 held and 5 needed it stops at 5, while the
    // label still reads 7/5.
    const cost = itemCount(this.row?.costitem);
    const held = cost ? gd.bag.getCount(cost.itemId, true) : 0;
    this.bar.maximum = cost?.count ?? 1;
    this.bar.value = Math.min(cost ? held : 1, this.bar.maximum);
    this.bar.labelFunction = () => (cost ? `${held}/${cost.count}` : '已满级');
  }

  protected override drawKey(key: number): void {
    super.drawKey(key);
    this.txt_info.textFlow = Html.toEle(this.row?.text);
    this.drawCoal();
    this.slots.show(present(gd.lianyaohuData.data?.LianYaoHuBean));
    const claim = stageClaim();
    this.stage.visible = !!claim;
    if (claim) this.stage.data = claim;
  }
}
