/*
 * Tempers ten nodes in turn and, once all are lit, lets the rebirth begin. The held row of
 * zhuanshengnew steers the page: its serial is the number of lit nodes, from which stepOf picks
 * the deal and drawKey sets nodes and links. A tap on the deal sends a request through
 * ZhuanshengModel, and the outcome of a tempering comes back as a notice to update. At the last
 * rebirth there is nothing left to temper, so all nodes are lit and the tips fall silent.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { getAttr } from '#logic/text/attributeText';
import { inOrder } from '#logic/rows';
import { ZhuanshengModel, Tempered } from '#net/models/ZhuanshengModel';
import { Component } from '#platform/ui/Component';
import { Rect } from '#platform/ui/Rect';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, TipsManager, uim } from '#registry';
import { tipOn } from '#ui/framework/tipOn';
import { UIData } from '#ui/framework/UIData';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { rewardCells } from '#ui/units/rewardCells';
import { heldRow, Page, REBIRTH, turnTo } from './rebirth';

type Row = NonNullable<RowOf<'zhuanshengnew'>[number]>;

const RESULT = 610;
const [COMPOUNDING, SCALES] = [518, 522];
/** The nodes lie like the stars of a dragon. */
const NODES: readonly (readonly [x: number, y: number])[] = [
  [224, 217],
  [144, 121],
  [245, 26],
  [289, 98],
  [378, 151],
  [469, 99],
  [422, 292],
  [328, 260],
  [228, 319],
  [115, 264],
];
const [LEFT, TOP, SCALE] = [82, -6, 0.76];
const HALF = 22;

/** A node of the tempering: dark, lit, or the one that is tempered now. */
class TemperNode extends skinned(Component, 'TemperNodeSkin') {
  set state(state: 'dark' | 'lit' | 'current') {
    this.img.source = state === 'lit' ? 'node_lit' : 'node_dark';
    this.effect_lit.effect = state === 'lit' ? 250281 : 0;
    this.effect_now.effect = state === 'current' ? 250204 : 0;
  }
}

/** Tempering by the holy dragon: ten nodes, each with its price and its luck; with all lit the next life begins. */
export class ShengLongCuiTi extends skinned(GrowthPage, 'ShengLongCuiTiSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.bag, gd.player];
  private readonly links: Rect[] = [];
  private readonly nodes: TemperNode[] = [];

  protected override myCreated(): void {
    super.myCreated();
    // Places are moved first and scaled after: the first node comes to (224 - 82) * 0.76 = 107.92
    // and (217 + 6) * 0.76 = 169.48.
    const places = NODES.map(([x, y]) => ({ x: (x - LEFT) * SCALE, y: (y - TOP) * SCALE }));
    // Links are added before the nodes, so the nodes are drawn over them. As slice drops the first
    // place, places[i] is the node before the target, and ten nodes get nine links.
    places.slice(1).forEach((to, i) => this.link(places[i]!, to));
    places.forEach(({ x, y }, i) => {
      const node = this.grp_nodes.addChild(new TemperNode());
      node.position.set(x, y);
      this.nodes.push(node);
      tipOn(node, ({ xx, yy, x: side }) => {
        const text = this.textOf(i);
        if (text) TipsManager.Instance.showTips(0, { text, xx, yy }, 3, side);
      });
      onTap(node, () => {
        if (this.isAtTop) ncm.err('当前已满级');
      });
    });
    rules(this.btn_help, () => this.row?.langid ?? 0);
    onTap(this.btn_hc, () => {
      // The rebirth window is hidden only if the other one did open, so the player is not left
      // without either.
      if (uim.show(COMPOUNDING, new UIData(null, 0, SCALES))) uim.hide(REBIRTH);
    });
  }

  override update(id: number, data?: unknown): void {
    if (id !== RESULT) return;
    if (data === Tempered.DONE) celebrate(this.grp_scene, 'succeed/shengji');
    if (data === Tempered.BAG_FULL) ncm.err('背包已满，请先清理背包');
  }

  private get row(): Row | undefined {
    const { lv } = gd.zhuansheng;
    return cm.zhuanshengnew[lv]?.[gd.zhuansheng.getGroupCfgId(lv) ?? 0];
  }

  private get isAtTop(): boolean {
    // A held row without a price marks the last rebirth; a missing row counts as the top too.
    return !heldRow()?.costitem;
  }

  /** What a node gives; nothing at the last rebirth. */
  private textOf(place: number): string {
    if (this.isAtTop) return '';
    // Places count from 0 and serials count lit nodes, so place 0 takes the row with serial 1, the
    // state once that node is tempered.
    const after = inOrder(cm.zhuanshengnew[gd.zhuansheng.lv]).find(({ serial }) => serial === place + 1);
    return `第${place + 1}节\n${getAttr(after?.showattr ?? '')}`;
  }

  protected override stepOf(): Step | undefined {
    const { row } = this;
    if (!row || this.isAtTop) {
      // The last life takes its gains from the nearest level below that has nodes. Whole-number
      // keys are listed in rising order, so findLast gives the highest of them; at level 12 with
      // rows for 10 and 11 it is 11.
      const [, nodes] =
        Object.entries(cm.zhuanshengnew).findLast(([level]) => Number(level) < gd.zhuansheng.lv) ?? [];
      const last = inOrder(nodes).at(-1);
      return { now: last && { attribute: last.showattr }, end: '当前已满级' };
    }
    const { serial, showattr: attribute } = row;
    const about = gd.zhuansheng.lv;
    // All nodes are lit, so the deal turns from tempering to rebirth. One answer, canBegin, sets
    // the text, the dot and whether the button runs, which keeps the three in agreement.
    if (serial >= NODES.length) {
      const canBegin = gd.zhuansheng.canBeReborn();
      const lack = getDiscontentCondition(heldRow()?.conditions ?? '');
      const next = {
        title: '十节圆满',
        extra: canBegin ? '圣龙点头了，可以转生。' : `圣龙点头了，只差一样。\n${lack}`,
      };
      const way = canBegin ? { run: beReborn } : { hint: '尚不满足转生条件' };
      return { about, now: { attribute }, next, deal: { caption: '完成转生', dot: canBegin, ...way } };
    }
    // Only the gains come from the row after; price, luck and condition are those of the held row.
    // At serial 3 the note speaks of node 4.
    const after = inOrder(cm.zhuanshengnew[about]).find((one) => one.serial === serial + 1);
    const run = () => ZhuanshengModel.ins().send3();
    const isFree = checkCondition(row.conditions);
    return {
      about,
      now: { attribute },
      next: { attribute: after?.showattr ?? '' },
      note: `淬体成功率：${row.successrate}%\n当前节点(${serial + 1}/10)`,
      deal: { caption: '淬 体', price: row.costitem, ...(isFree ? { run } : { hint: '尚不满足条件' }) },
    };
  }

  protected override drawKey(): void {
    const lit = this.isAtTop ? NODES.length : (this.row?.serial ?? 0);
    this.txt_lit.text = `当前已激活(${lit}/10)`;
    // With 3 lit, nodes 0 to 2 are lit, node 3 is current and the rest are dark. With 10 lit none
    // is current. A link needs both its ends lit, so 3 lit nodes show 2 links.
    this.nodes.forEach((node, i) => (node.state = i < lit ? 'lit' : i === lit ? 'current' : 'dark'));
    this.links.forEach((link, i) => (link.visible = i < lit - 1));
    this.grp_reward.visible = !!this.row?.reward;
    this.rewards.show(rewardCells(this.row?.reward));
  }

  /** The answer celebrates. */
  protected override grown(): void {}

  private link(from: { x: number; y: number }, to: { x: number; y: number }): void {
    const line = this.grp_nodes.addChild(new Rect());
    Object.assign(line, { fill: 0xffe79a, alpha: 0.7 });
    // The line is a thin box as long as the way between the nodes, turned about its start: from 0,
    // 0 to 30, 40 it is 50 long. HALF moves the start from the corner of the node towards its
    // middle.
    line.setSize(Math.hypot(to.x - from.x, to.y - from.y), 3);
    line.position.set(from.x + HALF, from.y + HALF);
    line.rotation = Math.atan2(to.y - from.y, to.x - from.x);
    this.links.push(line);
  }
}

function beReborn(): void {
  // The page turns at once, without waiting for an answer to the request.
  ZhuanshengModel.ins().send4();
  turnTo(Page.REBIRTH);
}
