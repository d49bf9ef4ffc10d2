/*
 * Offers one kind of camp work with its rewards by quality, today's count and the buttons that fit
 * the place. The view in the window's arguments decides everything: workOf turns it into fixed
 * texts and ids, their kind finds the Work row in gd.zhenying, and the getters read this afresh at
 * each draw and tap. Starting, paying and travelling are left to doWork and goToWork, which also
 * refuse what can't be done now.
 */
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { leave } from '#logic/links';
import { itemCount } from '#logic/text/items';
import { entries, toNumber } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { StockRow } from '#ui/units/common/StockRow';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { rewardCells } from '#ui/units/rewardCells';
import { GridFactory } from '#logic/items/GridFactory';
import { doWork, goToWork, isAtPlace, isPrivileged, type Work, workOf } from './campWork';

/**
 * An id that update is told of, not the camp window, which is opened under the same number.
 */
const DONE = 723;

interface Grade {
  name: string;
  itemId: number;
  reward: string;
}

/** A quality of what the work brings, and what it is worth. */
class ZhenYingTaskRender extends skinned(ItemRenderer<Grade>, 'ZhenYingTaskRenderSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, itemId, reward } = this.data;
    this.txt_name.text = name;
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    this.rewards.show(rewardCells(reward));
  }
}

/** Work for the camp: copying the book or spying. Its view says which, and whether the hero stands at the place. */
export class ZhenYingTaskPop extends skinned(PopUpBase, 'ZhenYingTaskSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = ZhenYingTaskRender;
    this.price.itemRenderer = StockRow;
    this.addAutoEventListener(() => {
      // leave runs only when goToWork says that the hero is on his way; after a refusal nothing
      // more happens here.
      if (this.row && goToWork(this.work, this.row)) leave();
    }, this.btn_go);
    this.addAutoEventListener(() => this.row && doWork(this.work, this.row, false), this.btn_begin);
    this.addAutoEventListener(() => this.row && doWork(this.work, this.row, true), this.btn_get);
    this.own(
      this.txt_info.onLink((link, { global }) => {
        ChatAnnounce.onLink(link, global);
        this.closeUI();
      }),
    );
  }

  /**
   * A missing, zero or unreadable argument gives view 1: copying, away from the place.
   */
  private get view(): number {
    return Number(this.opd.args[0]) || 1;
  }

  private get work() {
    return workOf(this.view);
  }

  private get row(): Work | undefined {
    return gd.zhenying.getZhenYingBanZhaunCfg(this.work.kind);
  }

  protected override subjects = () => [gd.task, gd.zhenying, gd.bag];

  override refr(): void {
    if (!gd.zhenying.chooseZhenYing) ncm.err('请先加入阵营！');
  }

  override update(id: number): void {
    if (id === DONE) this.closeUI();
  }

  protected override draw(): void {
    const { view, work, row } = this;
    gd.zhenying.bzCfg = row;
    const isHere = isAtPlace(view);
    const isFree = isPrivileged(work);
    const rewards = entries(cm.global[work.rewards]?.value, '|');
    this.txt_title.text = work.title;
    this.txt_desc.textFlow = Html.toEle(Lang.getId(work.words));
    this.txt_info.textFlow = Html.toEle(Lang.getId(work.info));
    // Items, rewards and grades belong together by position, so both table rows must list the
    // qualities in the same order as work.grades.
    this.list.show(
      entries(cm.global[work.items]?.value, '|').map((itemId, i) => ({
        name: work.grades[i] ?? '',
        itemId: toNumber(itemId),
        reward: rewards[i] ?? '',
      })),
    );
    const done = work.kind === 4 ? gd.zhenying.ctCount : gd.zhenying.bzCount;
    this.txt_count.text = `今日 ${done}/${row?.limit ?? 0}`;
    // The part after the bar is the price: '20009356|2#20' gives '2#20', which is 20 of item 2.
    const price = itemCount(row?.best.split('|')[1]);
    this.price.visible = isHere && !isFree;
    this.price.show(price ? [price] : []);
    this.txt_free.visible = isHere && isFree;
    this.btn_go.visible = !isHere;
    this.btn_go.label = work.go;
    this.btn_begin.visible = isHere;
    this.btn_begin.label = work.begin;
    // Whoever has the gift sees no button to pay, only the plain start and txt_free.
    this.btn_get.visible = isHere && !isFree;
    this.btn_get.label = work.get;
  }
}
