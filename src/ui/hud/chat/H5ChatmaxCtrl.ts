/*
 * Slides the phone chat in and out at the left edge of the stage. Opening goes through refr, which
 * makes the other windows leave, hides the notices and the strip of last lines, and starts the
 * slide. The cross or a tap on the world calls onHide, which slides back and closes when the tween
 * ends. closed then undoes what refr has set, so the two must change together.
 */
import { Channel } from '#logic/chat/channels';
import { getType } from '#logic/text/texts';
import { getMiniGameSafeAreaTop } from '#logic/windows';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ncm, uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import type { Act } from '#ui/units/common/Act';
import { showOffers } from '../offers/OfferPop';
import { ChatBox } from './ChatBox';
import { ChatSession } from './ChatSession';
import { coverStrip } from './ChatStrip';

/**
 * As far left as WIDEST, so that even the widest box starts wholly outside.
 */
const INITX = -480;
const SLIDE = 300;
const WIDEST = 480;
/** Half of the hero, and the cross beside the box: both stay in sight on small phones. */
const BESIDE = 62;

/** The chat of phones: it slides in from the left, and out again with a tap on the world. */
export class H5ChatmaxCtrl extends skinned(ChatBox, 'H5ChatmaxCtrlSkin') {
  override readonly session = new ChatSession(false);
  private forgetWorld = (): void => {};

  protected override myCreated(): void {
    super.myCreated();
    this.eventMode = 'static';
    this.x = INITX;
    this.addAutoEventListener(() => this.onHide(), this.btn_close);
    this.own(this.occupation.onChoose((channel) => this.select(channel)));
  }

  override refr(): void {
    super.refr();
    // Should this run twice, the former listener goes first, or a tap would hide twice.
    this.forgetWorld();
    this.forgetWorld = onTap(uim.layers.mainLayer, () => this.onHide());
    // It lies below the windows: they make way. The lines at the left would lie over it.
    uim.leave();
    ncm.setNoticeVisible(false);
    coverStrip('chat', true);
    this.changeShowOrHide(true);
  }

  protected override channelActs(): Act[] {
    return this.session.spoken().map((channel) => ({
      caption: getType(channel),
      // Changes where one speaks, not what is listed; the redraw brings the new name to the
      // button.
      run: () => {
        this.session.speaksOn = channel;
        this.drawChannels();
      },
    }));
  }

  protected override drawChannels(): void {
    super.drawChannels();
    const { session, occupation } = this;
    occupation.show(session.channels().map((key) => ({ key, name: getType(key) || '全部' })));
    occupation.chosen = session.listed;
    this.btn_sendChannel.label = getType(session.speaksOn);
    this.btn_sendChannel.visible = session.listed === Channel.ALL || session.listed === Channel.SYSTEM;
  }

  onHide(): void {
    this.changeShowOrHide(false);
  }

  private changeShowOrHide(shown: boolean): void {
    const x = shown ? this.start : INITX;
    // Replacing the slide under way keeps an interrupted opening from going on against the
    // closing.
    const slide = Tween.get<{ x: number }>(this, { replace: true }).to({ x }, SLIDE);
    slide.call(() => (shown ? showOffers() : this.closeUI()));
  }

  private get start(): number {
    return Math.max(getMiniGameSafeAreaTop(), insetsOf(this).left);
  }

  override onResize(width: number, height: number): void {
    // The right edge stays BESIDE left of the middle: on 800 with start 40 the width is 400 - 62 -
    // 40 = 298.
    this.width = Math.min(WIDEST, Math.floor(width / 2) - BESIDE - this.start);
    this.height = height - insetsOf(this).bottom;
  }

  protected override closed(): void {
    super.closed();
    // The main layer outlives this window, so its listener must be removed here.
    this.forgetWorld();
    ncm.setNoticeVisible(true);
    coverStrip('chat', false);
    clock.after(0, showOffers);
  }
}
