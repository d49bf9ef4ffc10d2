/*
 * Shows the guild's treasure land: its bosses, how often it can still be opened this week, and how
 * long it stays open. The boss list comes from the config and is filled once, while the rest is
 * drawn from gd.baodi, which refr asks to have renewed. Opening, entering and the wheel are
 * separate buttons, and draw decides which of them can be used.
 */
import { Global } from '#logic/globals';
import { mayLead } from '#logic/guild/camp';
import { leave } from '#logic/links';
import { numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

const BOSSES = 43180;
const WHEEL = 3472;
/** The first of the bosses has a frame of its own. */
const LORD = 246010;
/** Seconds that the land stays open. */
const LASTS = 7200;

/** A boss of the treasure land, and what it guards. */
class UnionBaoDiRender extends skinned(ItemRenderer<number>, 'UnionBaoDiRenderSkin') {
  protected override dataChanged(): void {
    const monster = this.data ?? 0;
    this.txt_name.text = cm.monster[monster]?.name;
    this.img_frame.source = monster === LORD ? 'row_selected' : 'panel_light';
    this.preview.monster = monster;
    // The config holds bare item ids, while rewardCells takes ids with amounts, so each gets an
    // amount of one: 5 and 7 become 5#1&7#1. All bosses show the same items.
    const items = numbers(cm.global[Global.GUILD_TREASURES]?.value).map((itemId) => `${itemId}#1`);
    this.rewards.show(rewardCells(items.join('&')));
  }
}

/** The treasure land of the guild: officers open it, and its members fight there for two hours. */
export class UnionBaoDi extends skinned(UIBase, 'UnionBaoDiSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = UnionBaoDiRender;
    this.list.show(numbers(cm.global[BOSSES]?.value));
    // When the time runs out no new data need arrive, so the page redraws itself to close the
    // entrance.
    this.txt_time.over = () => this.redraw();
    this.addAutoEventListener(() => UnionbaodiModel.ins().send1(), this.btn_open);
    this.addAutoEventListener(() => {
      UnionbaodiModel.ins().send2();
      leave();
    }, this.btn_go);
    this.addAutoEventListener(() => uim.show(WHEEL), this.btn_wheel);
  }

  protected override subjects = () => [gd.baodi, gd.union];

  override refr(): void {
    UnionbaodiModel.ins().send3();
  }

  protected override draw(): void {
    const { totalCount = 0, usedCount = 0, openTime = 0 } = gd.baodi.data ?? {};
    // Drawing the page marks this opening as seen.
    gd.baodi.seenOpening = openTime;
    const end = openTime + LASTS;
    // Both sides are in seconds. Opened at 1,000,000, the land closes at 1,007,200; an openTime of
    // 0 means that it is not open.
    const isOpen = openTime > 0 && end > serverNow() / 1000;
    this.txt_count.text = `本周剩余开启次数：${totalCount - usedCount}`;
    this.txt_time.visible = isOpen;
    if (isOpen) this.txt_time.until(end);
    // Leaders see the button only while the land is closed, and with no openings left it stays
    // visible but disabled. Others see the closed notice in its place.
    this.btn_open.visible = mayLead() && !isOpen;
    this.btn_open.enabled = totalCount > usedCount;
    this.btn_go.enabled = isOpen;
    this.updateHint(this.btn_wheel, gd.baodi.hasFreeTurn());
    this.txt_closed.visible = !isOpen && !mayLead();
  }
}
