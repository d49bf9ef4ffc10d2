/*
 * Shows a foldable column of attributes on the HUD, with a line that counts down to the revive
 * buff. refr subscribes to the player, the worn gear and arpgInst and draws everything once; from
 * then on update picks by id whether to redraw the whole column or the revive line alone. A redraw
 * of the column restarts the countdown, too, from the time kept in gd.times.
 */
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { leftEdge, topEdge } from '../units/leftEdge';

const ATTRIBUTES = [3, 14, 178, 270];
const REVIVE = 268;
/** The height of the column above it. */
const BELOW_COLUMN = 236;
const Style = { NEUTRAL: '4007', WAITS: '4012', WORKS: '4013' } as const;

/** Ten-thousandths as percents. */
const percents = (value: number): string => `${value / 100}%`;

/** What counts for the player's trade: damage to monsters, loot, protection, and the buff that revives him. */
export class AttrInfoUI extends skinned(UIBase, 'AttrInfoUISkin') {
  private readonly revives = new Countdown(this, (left) =>
    this.writeRevive(left > 0 ? Style.WAITS : Style.WORKS, left > 0 ? clockText(left) : '生效中'),
  );

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.unfold(!this.attr_gro.visible), this.icon_switch);
    // Folding once here makes icon, position, visibility and the flag in gd.arpgInst agree from
    // the start.
    this.unfold(false);
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.worn, gd.arpgInst);
    this.updateAttr();
  }

  override update(id: number): void {
    if (ATTRIBUTES.includes(id)) this.updateAttr();
    else if (id === REVIVE) this.updateRevive();
  }

  private updateAttr(): void {
    const { attribute } = gd.player;
    // The attribute holds only what is added to the plain 10000: 2500 makes 12500, shown as 125%.
    this.monHurtAdd.text = percents(10000 + (attribute[30] ?? 0));
    this.farmRate.text = percents(attribute[161] ?? 0);
    this.cutHurt.text = `${attribute[50] ?? 0}`;
    this.vampirefixed.text = `${attribute[116] ?? 0}`;
    // A ratio that the server hasn't told yet is the plain one.
    this.recycleRatio.text = percents(attribute[118] ?? 10000);
    this.updateRevive();
  }

  private updateRevive(): void {
    // The branch for -1 starts no countdown, so one still running could write over its text.
    this.revives.stop();
    const { reviveBuffCd } = gd.times;
    // Other values are a server time in seconds, not a duration: 1090 at server time 1000 leaves
    // 90, shown as 00:01:30.
    if (reviveBuffCd === -1) this.writeRevive(Style.NEUTRAL, '未激活');
    else this.revives.start(reviveBuffCd);
  }

  private writeRevive(style: string, text: string): void {
    this.txt_revive.textStyle = style;
    this.txt_revive.text = text;
  }

  private unfold(open: boolean): void {
    this.icon_switch.icon = open ? 'btn_btn_2' : 'btn_btn_1';
    this.icon_switch.x = this.icon_switch.width + (open ? this.attr_gro.width : 0);
    this.attr_gro.visible = open;
    gd.arpgInst.tongTianTeQuanUIPos = open;
    gd.arpgInst.updateTequanPos();
  }

  override onResize(): void {
    this.position.set(leftEdge(this), BELOW_COLUMN + topEdge());
  }
}
