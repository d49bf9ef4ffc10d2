/*
 * Shows two realms as cards with the progress of their spirit, the tries left and the way in.
 * Entering takes both a spirit that has been called and a remaining try. The card draws its button
 * by these two, and `enter` asks for them again at the tap. The panel only requests the data and
 * lists the rows, while each card looks up its own state in `gd.fairyRealms` by realm id.
 */
import type { RowOf } from '#config/tables';
import { challenge } from '#logic/links';
import { entries } from '#logic/text/joined';
import { inOrder } from '#logic/rows';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIEffect } from '#ui/framework/UIEffect';
import { ViewHint } from '#ui/framework/ViewHint';
import { rules } from '#ui/units/common/rules';
import { MarkedReward } from '#ui/units/MarkedReward';

type Realm = NonNullable<RowOf<'xianlingmijing'>>;

const RULES = 3337;
const FULL = 100;
/** A realm with its spirit: how far it has awakened, what it leaves, and the way in. */
class RealmCard extends skinned(ItemRenderer<Realm>, 'RealmCardSkin') {
  private readonly lights = new UIEffect();
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.rewards.itemRenderer = MarkedReward;
    // The bar's own label is blanked because `txt_progress` carries the number, or a word once the
    // spirit is there.
    this.bar.labelFunction = () => '';
    this.bar.maximum = FULL;
    onTap(this.btn_go, () => this.enter());
    // Handed to `own` so that the effect and the dots are released together with the card.
    this.own(() => this.lights.dispose());
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    const { data: realm } = this;
    if (!realm) return;
    const { call, progress } = gd.fairyRealms.getXianLingMiJiangMonsterDataByConfigId(realm.id);
    const { left, total } = gd.fairyRealms.realmTries(realm.id);
    this.preview.monster = realm.id;
    this.txt_name.text = cm.monster[realm.id]?.name ?? realm.boss;
    this.rewards.show(entries(realm.gift));
    // A called spirit fills the bar whatever its progress says. Uncalled with a progress of 40,
    // the bar stands at 40 and the text reads `40 / 100`.
    this.bar.value = call ? FULL : progress;
    this.txt_progress.text = call ? '已激活' : `${progress} / ${FULL}`;
    // The tries can come out below zero and are then shown as 0, while the colour and the button
    // go by the raw number.
    this.txt_left.text = `${Math.max(0, left)} / ${total}`;
    this.txt_left.textStyle = left > 0 ? 'good' : 'bad';
    this.btn_go.currentState = left > 0 && call ? 'up' : 'disabled';
    const isReady = gd.fairyRealms.checkXianLingMiJingCanTiaoZhan(realm.id);
    this.lights.setEff(this.btn_go, isReady ? UIEffect.BUTTON_EFF_RED : null);
    this.dots.updateHint(this.btn_go, isReady);
  }

  private enter(): void {
    const { data: realm } = this;
    if (!realm) return;
    // The two obstacles have their own messages, and spent tries are named first when both apply.
    // A realm without a deliver id does nothing at all.
    if (gd.fairyRealms.realmTries(realm.id).left <= 0) ncm.err('挑战次数不足！');
    else if (!gd.fairyRealms.getXianLingMiJiangMonsterDataByConfigId(realm.id).call)
      ncm.err(`进度值不足，${realm.boss}未刷新，无法进入`);
    else if (realm.deliver) challenge(realm.deliver);
  }
}

/** The secret realms of two spirits, who wake as monsters fall elsewhere. */
export class XianLingMiJingPanel extends skinned(UIBase, 'XianLingMiJingPanelSkin') {
  protected override subjects = () => [gd.fairyRealms, gd.countData, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.realms.itemRenderer = RealmCard;
    rules(this.btn_help, RULES);
  }

  override refr(): void {
    super.refr();
    HonghuangModel.ins().send17();
    HonghuangModel.ins().send19();
  }

  protected override draw(): void {
    // Only the first two rows in order are shown, so a third row in the table would not appear.
    this.realms.show(inOrder(cm.xianlingmijing).slice(0, 2));
  }
}
