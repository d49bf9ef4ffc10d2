import type { ChatLine } from '#data/social/ChatData';
import { Channel } from '#logic/chat/channels';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { ChatMsgBaseRender } from '#ui/units/people/ChatMsgBaseRender';
import { leftEdge } from '../units/leftEdge';

const [STRIP, CHAT] = [212, 302];
/** Over the orbs of the bottom bar, as far as the buttons for the fight. */
const [ORBS, FIGHT, GAP, ABOVE] = [345, 470, 10, 126];
/** As far as the joystick reaches: whoever steers wants no chat. */
const JOYSTICK = 238;
const WIDEST = 460;
const ROWS = 2;
const [ROW, EDGES] = [23, 14];
/** Without lines only its name stands there, and the ground beside it is free. */
const NAME = 110;
/** When nobody has talked for so long, the lines go. */
const [QUIET, FADING] = [12_000, 1000];

class StripRow extends ChatMsgBaseRender {
  protected override get small(): boolean {
    return true;
  }
}

/** All that is said but the talk of passers-by, so that nobody misses his team. */
function heard(): ChatLine[] {
  const { chatArr, chatMsgDic } = gd.chat;
  const lines = chatMsgDic[Channel.ALL]?.filter(({ type }) => type !== Channel.NEARBY) ?? [];
  return lines.length > 0 ? lines : chatArr;
}

const covers = new Set<'chat' | 'talk'>();

/** The last lines would look out behind what covers half of them: they wait for its end. */
export function coverStrip(by: 'chat' | 'talk', on: boolean): void {
  if (on) covers.add(by);
  else covers.delete(by);
  const strip = uim.getUI(STRIP);
  if (strip) strip.visible = covers.size === 0;
}

/** The last lines of the chat on the main screen of phones. A tap opens the whole. */
export class ChatStrip extends skinned(UIBase, 'ChatStripSkin') {
  private last: ChatLine | undefined;
  private isQuiet = true;

  protected override myCreated(): void {
    this.list.itemRenderer = StripRow;
    this.grp_lines.interactiveChildren = false;
    this.touchThrough = true;
    this.own(onTap(this, () => uim.show(CHAT)));
  }

  protected override subjects = () => [gd.chat];

  protected override draw(): void {
    const newest = heard().at(-1);
    if (newest !== this.last) this.hear(newest);
    const lines = this.isQuiet ? [] : heard();
    const room = this.grp_rows.height;
    // Long lines are broken: then there is room for fewer.
    let rows = ROWS;
    do this.list.show(lines.slice(-rows));
    while (this.list.height > room && --rows > 0);
    this.list.bottom = Math.min(0, room - this.list.height);
    this.ground.height = Math.max(ROW, Math.min(room, this.list.height)) + EDGES;
    this.txt_none.visible = lines.length === 0;
    this.ground.left = this.ground.right = lines.length === 0 ? Math.max(0, (this.width - NAME) / 2) : 0;
  }

  private hear(newest: ChatLine | undefined): void {
    this.last = newest;
    this.isQuiet = false;
    this.grp_rows.alpha = 1;
    const rest = (): void => {
      this.isQuiet = true;
      this.redraw();
    };
    Tween.get(this.grp_rows, { replace: true }).wait(QUIET).to({ alpha: 0 }, FADING).call(rest);
  }

  override onResize(width: number, height: number): void {
    const { right, bottom } = insetsOf(this);
    const left = leftEdge(this);
    const x = left + Math.max(JOYSTICK, Math.floor((width - left) / 2) - ORBS);
    this.width = Math.min(WIDEST, width - right - FIGHT - GAP - x);
    this.position.set(x, height - bottom - ABOVE - this.height);
    this.redraw();
  }
}
