/*
 * Lets the player feed destiny cards to one of twelve signs and shows what the signs give, singly
 * and together. The base page asks lineOf, stepOf and drawKey for a sign's row, gains and details,
 * by a position that counts from 1. What is picked lives in pick, which outlasts a redraw and is
 * replaced when a box changes or STATE arrives. The ticked continents are kept in
 * gd.linggenshenghua.landSelects, outside the panel.
 */
import { getAttr } from '#logic/text/attributeText';
import { HandPick } from '#logic/items/HandPick';
import { Html } from '#logic/Html';
import type { GridData } from '#logic/items/GridData';
import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';
import type { Tick } from '#ui/units/picks/TickRow';

const ABOUT = 2728;
const STATE = 621;
const CARDS = 1;
/** The grid holds so many. */
const MOST = 96;
const FIRST_TIER = 100_001;
const CAPPED = '当前灵根升华等级已达上限，继续激活其余大陆所有灵根天命来提升升华等级上限';
const SIGNS = [
  '子鼠',
  '丑牛',
  '寅虎',
  '卯兔',
  '辰龙',
  '巳蛇',
  '午马',
  '未羊',
  '申猴',
  '酉鸡',
  '戌狗',
  '亥猪',
];
/**
 * Any other answer of checkUpOne leaves the sign free to be fed.
 */
const Can = { WAIT: 1, TOP: 2 } as const;

/** A card of the continents whose boxes the player has ticked. */
const isTicked = ({ itemId }: GridData): boolean =>
  gd.linggenshenghua.landSelects.includes(gd.linggentianmingData.getTianmingArea(itemId));

/** Twelve signs that grow by the destiny cards that are fed to them. */
export class LingGenShengHuaPanel extends skinned(GrowthPage, 'SublimationPageSkin') {
  protected override subjects = () => [gd.linggenshenghua, gd.bag];
  protected override keys = () => gd.linggenshenghua.SHENGXIAO_POS;
  private pick = this.newPick();

  private newPick(): HandPick<GridData> {
    // Read from the bag at every call, so a pick follows what the bag holds. The cut comes before
    // the test for spare cards, so one beyond the first 96 does not count even if it is spare.
    const cards = () => gd.bag.getListByType2(CARDS).slice(0, MOST);
    const isSpare = ({ itemId }: GridData): boolean => gd.linggentianmingData.isSpare(itemId);
    // Those of the ticked continents, or all while these have none.
    const isWanted = (card: GridData): boolean =>
      isTicked(card) || !cards().some((other) => isSpare(other) && isTicked(other));
    // With continent 2 ticked and a spare card of it among these, only spare cards of 2 pass;
    // without one, every spare card does.
    return new HandPick<GridData>(cards, (card) => isSpare(card) && isWanted(card));
  }

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, ABOUT);
  }

  /**
   * Other ids must leave the pick alone, or unrelated news would undo the player's choice.
   */
  override update(id: number): void {
    // What was picked is used up.
    if (id === STATE) this.pick = this.newPick();
  }

  protected override lineOf(position: number): GrowthLine {
    return {
      name: SIGNS[position - 1] ?? '',
      level: `Lv.${gd.linggenshenghua.levelOf(position)}`,
      icon: `sign_${position}`,
      dot: gd.linggenshenghua.canSublimate(position),
    };
  }

  protected override stepOf(position: number): Step {
    const { linggenshenghua: data } = gd;
    // WAIT means that the cap holds this sign back, so the reason is shown in place of a step; at
    // the top, end speaks instead.
    const waits = data.checkUpOne(position) === Can.WAIT;
    return {
      now: data.getChoseCfg(position) ?? undefined,
      next: data.getChoseCfg(position, true) ?? undefined,
      end: Html.str1('已满级！', 4012),
      ...(waits && { closed: CAPPED, note: CAPPED }),
    };
  }

  protected override drawKey(position: number): void {
    const { linggenshenghua: data } = gd;
    const state = data.checkUpOne(position);
    const exp = data.getExpByPos(position);
    const need = data.getChoseCfg(position)?.exp ?? 0;
    this.txt_name.text = SIGNS[position - 1] ?? '';
    this.img_sign.source = `sign_${position}`;
    this.bar.labelFunction = () => (state === Can.TOP ? '已满级' : `${exp} / ${need}`);
    // At least 1, as a sign without a config row or with an exp of 0 would give the bar a maximum
    // of 0.
    this.bar.maximum = Math.max(1, need);
    // The bar is cut at its maximum but the label is not: 150 of 100 shows a full bar with '150 /
    // 100'.
    this.bar.value = state === Can.TOP ? this.bar.maximum : Math.min(exp, need);
    normalTips(this.btn_suit, suitText());
    const mayFeed = state !== Can.TOP && state !== Can.WAIT;
    this.panel.show({
      title: '天命卡',
      pick: this.pick,
      ticks: () => this.ticks(),
      sum: (picked) => {
        // Points count for each piece of a stack: 3 cards of 10 points and 1 of 50 give 80.
        const sum = picked.reduce((all, { itemId, count }) => all + data.getPointByItemid(itemId) * count, 0);
        return sum > 0 && mayFeed ? `升华经验 +${sum}` : '';
      },
      act: (picked) => {
        // One entry can bring several lids or none; those without are dropped, so lids can be
        // empty although something is picked.
        const lids = picked.flatMap(({ lid }) => lid ?? []);
        const run = () => LinggenshenghuaModel.ins().send3(lids, position);
        // Comes before the test for an empty pick: a sign that cannot grow must say why, not ask
        // for cards.
        if (!mayFeed) return { caption: '升 华', hint: state === Can.TOP ? '已满级！' : CAPPED };
        return {
          caption: '升 华',
          dot: gd.linggenshenghua.canSublimate(position),
          ...(lids.length > 0 ? { run } : { hint: '请先选择天命卡' }),
        };
      },
    });
  }

  /** A box for each continent whose cards exist. It picks what the bag holds of them now. */
  private ticks(): Tick[] {
    const { linggenshenghua: data } = gd;
    return data.getQuickList().map((area) => ({
      name: `${area}大陆灵根`,
      on: data.landSelects.includes(area),
      set: (on) => {
        // The area is taken out before it may be added, so it never stands there twice: from [1,
        // 2], ticking 3 gives [1, 2, 3], and unticking 1 then gives [2, 3].
        data.landSelects = [...data.landSelects.filter((one) => one !== area), ...(on ? [area] : [])];
        this.pick = this.newPick();
        // Goes by the boxes alone, without the fallback in newPick to all spare cards: once the
        // last box is cleared, every item is set to false.
        for (const card of this.pick.items()) this.pick.set(card, isTicked(card));
        // The grid still holds the old pick until drawKey hands it the new one.
        this.draw();
      },
    }));
  }
}

/** What all signs give together: the tier that is reached, the next one, and the sum of their attributes. */
function suitText(): string {
  const { linggenshenghua: data } = gd;
  const total = data.getAllLevel();
  const reached = data.getAllSuitLvCfg();
  // Without a tier this gives undefined, which the filter at the end removes together with the
  // empty texts.
  const block = (tier: (typeof cm.linggensuitDic)[number] | undefined, isReached: boolean, head: string) =>
    tier &&
    [
      `${head}灵根套装等级：${tier.level}`,
      `全部等级之和达到：(${total}/${tier.allLevel})${isReached ? Html.str1('(已激活)', 4013) : '(未激活)'}`,
      getAttr(tier.attribute, { colour: isReached ? 4007 : 4058 }),
    ].join('\n');
  const all = data.getAllAttr();
  // Before any tier is reached, the first one stands in as the current, marked as not activated,
  // and no next tier follows.
  return [
    block(reached ?? cm.linggensuitDic[FIRST_TIER], !!reached, '当前'),
    reached?.nextId ? block(cm.linggensuitDic[reached.nextId], false, '下节') : '',
    all && `总属性\n${getAttr(all, { colour: 4013 })}`,
  ]
    .filter(Boolean)
    .join('\n\n');
}
