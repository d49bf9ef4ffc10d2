import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import { checkCondition } from '#logic/conditions/check';
import { onTap } from '#platform/ui/touch';
import type { Picture } from '#platform/ui/Picture';
import { IconButton } from '../units/IconButton';
import type { HudUnit } from '../units/HudUnit';

/** The first activity of the chain of offers. */
const CHAIN = 420001;
const RING = 461001;
const RING_PICTURE = 'icon_main_active_70';
const PICTURE = 'icon_main_active_62';
const OFFERS_WINDOW = 764;
const RING_WINDOW = 622;
/** Level, purchase, new day, rebirth, activities with a condition, another map. */
const CHANGES = [20, 155, 457, 607, 800, 228];
const RING_CHANGED = 838;
const RECHARGED = 154;

/** Leads to the activity that has something for those who recharge, as long as one of the chain does. */
export class OfferButton extends IconButton implements HudUnit {
  declare readonly img_actbtn_hint: Picture;
  /** The activity that it leads to. */
  curActId = 0;

  constructor(skinName = 'EventButtonSkin') {
    super(skinName);
    onTap(this, () => uim.showOrHide(this.curActId === RING ? RING_WINDOW : OFFERS_WINDOW));
  }

  refr(): void {
    this.img_actbtn_hint.visible = this.visible = false;
    if (gd.map.checkShowOrHideMainAttr()) return;
    const id = gd.openings.getCurConditionActivityData(CHAIN);
    const row = id && cm.activitys[id];
    if (!row) return;
    this.curActId = id;
    this.icon = id === RING ? RING_PICTURE : PICTURE;
    this.label = id === RING ? '魂环' : '礼包';
    if (id === RING) uim.hide(OFFERS_WINDOW);
    this.visible = id === RING ? checkCondition(row.conditions) : ActivityTimeUtil.checkActivityState(row);
    this.showHint();
  }

  update(id: number): void {
    if (CHANGES.includes(id) || id === RING_CHANGED) this.refr();
    else if (id === RECHARGED) this.showHint();
  }

  private showHint(): void {
    this.img_actbtn_hint.visible = this.curActId === RING && gd.ring.checkActivityHunHuanHint();
  }
}
