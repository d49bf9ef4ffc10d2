/*
 * Holds three trials behind a list of buttons and shows one of them at a time. A choice in the
 * list, like any redraw, runs draw, which rebuilds the entries and hands the chosen trial to open.
 * That method drops the old page and builds the new one, so the page always belongs to the trial
 * in shown. Closing drops the page too.
 */
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { envoyRow, GIFT_GROUP, heldRow, lifeName } from './rebirth';
import { ShengLongCuiTi } from './ShengLongCuiTi';
import { ShengLongShiZhe } from './ShengLongShiZhe';
import { ZhuanShengHaoli } from './ZhuanShengHaoli';

const Trial = { TEMPERING: 1, ENVOY: 2, GIFTS: 3 } as const;
/**
 * The keys start at 1, which leaves 0 free to mean that no page is open.
 */
const pages: Readonly<Record<number, new () => UIBase>> = {
  [Trial.TEMPERING]: ShengLongCuiTi,
  [Trial.ENVOY]: ShengLongShiZhe,
  [Trial.GIFTS]: ZhuanShengHaoli,
};
/** From so many rebirths on the hero wears a mark. */
const MANY = 10;

interface Entry extends Choice {
  /** What waits there. */
  info?: string | undefined;
}

class ZhuanShengShiLianButton extends skinned(ChoiceTab, 'ZhuanShengShiLianButtonSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { key, info } = this.data as Entry;
    this.img_trial.source = `trial_${key}`;
    this.txt_info.text = info ?? '';
  }
}

/** The trials before a rebirth: tempering by the holy dragon, its envoy, and gifts for the way. */
export class ZhuanShengShiLian extends skinned(UIBase, 'ZhuanShengShiLianSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.gifts, gd.activity, gd.bag];
  private page: UIBase | undefined;
  private shown = 0;

  protected override myCreated(): void {
    this.list.itemRenderer = ZhuanShengShiLianButton;
    this.list.onChoose(() => this.draw());
  }

  override refr(): void {
    ActivityModel.ins().send3(GIFT_GROUP);
    // The second argument counts trials from 0, so 1 gives 1 + 1 = 2, the envoy. Without it the
    // tempering comes first.
    this.list.chosen = Trial.TEMPERING + Number(this.opd.args[1] ?? 0);
  }

  protected override draw(): void {
    const row = heldRow();
    this.txt_next.text = row?.costitem ? lifeName(gd.zhuansheng.lv + 1) : '已到顶';
    this.txt_ahead.visible = !!row?.costitem;
    this.img_many.visible = gd.zhuansheng.lv >= MANY;
    // The group may be absent or empty; either way the gifts stay in the list, but closed with a
    // reason.
    const hasGifts = Object.keys(gd.activity.activitygroups[GIFT_GROUP] ?? {}).length > 0;
    const entries: Entry[] = [
      { key: Trial.TEMPERING, name: '圣龙淬体', dot: gd.zhuansheng.checkCuiTiHint() },
      { key: Trial.ENVOY, name: '圣龙使者', info: envoyRow()?.mark },
      {
        key: Trial.GIFTS,
        name: '转生豪礼',
        ...(hasGifts ? { dot: gd.zhuansheng.checkHaoLiHint() } : { closed: '豪礼尚未开启' }),
      },
    ];
    // The argument can ask for gifts that have not begun, and the activities can end while they
    // are shown. The choice must be set back before the list is shown and the page opened.
    if (!hasGifts && this.list.chosen === Trial.GIFTS) this.list.chosen = Trial.TEMPERING;
    this.list.show(entries);
    this.open(this.list.chosen ?? Trial.TEMPERING);
  }

  private open(trial: number): void {
    // draw runs many times for the same trial; without this the page would be built anew at each
    // redraw and lose its state.
    if (trial === this.shown) return;
    // dropPage sets shown back to 0, so the new trial must be noted after it.
    this.dropPage();
    this.shown = trial;
    const Page = pages[trial];
    if (!Page) return;
    this.page = this.group_page.addChild(new Page());
    this.page.show(null);
  }

  private dropPage(): void {
    // The page is told to end before it is let go. Clearing shown lets the same trial be opened
    // again later.
    this.page?.preDis();
    this.page = undefined;
    this.shown = 0;
  }

  protected override closed(): void {
    this.dropPage();
  }
}
