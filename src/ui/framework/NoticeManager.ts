import { Capability } from '#logic/Capability';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';
import { gd, type NoticeLine, uim } from '#registry';
import { heroWithNames } from './heroPlace';
import { Announcements } from './notices/Announcements';
import { BattleClock } from './notices/BattleClock';
import { gainsLook } from './notices/gainsLook';
import { Notice8 } from './notices/Notice8';
import { mistakesLayer } from './notices/newsLayer';
import { NoticeList, readingTime } from './notices/NoticeList';
import { showAtPointer } from './notices/pointerNotice';

const RED = 0xe70909;
const GOLD = 0xffd76a;
/** Pixels above the middle of the screen from which marks over the hero are measured. */
const HEAD = 300;
/** Where the activity icons end: what would begin higher stands below the hero instead, whose name has the room between. */
const BELOW_ICONS = 140;
const BELOW_HERO = 70;
const RESIZED = 1;
/** Milliseconds in which a short mistake is read. */
const READ = 1400;
/** Mistakes and news stand in the middle; on the desktop above the hero's names and below the icons, while no window lies over him. */
const MIDDLE = 0.56;
const [ABOVE_NAMES, HIGHEST] = [12, 190];
const lastOfMiddle = (): number => {
  const { stageWidth, stageHeight, layers } = uim;
  const isCovered = [...layers.popLayer.children, ...layers.alertLayer.children].some(
    ({ visible, x, width }) => visible && x < stageWidth / 2 && x + width > stageWidth / 2,
  );
  if (Capability.mobileUI || isCovered) return Math.round(stageHeight * MIDDLE);
  return Math.round(stageHeight - Math.max(heroWithNames().y - ABOVE_NAMES, HIGHEST));
};

type Message = string | NoticeLine;

/** Short notices over all windows: what went wrong, what was gained, what happens in the world. */
export class NoticeManager {
  private readonly errors = new NoticeList({
    layer: mistakesLayer,
    most: () => 3,
    stay: READ,
    bottom: lastOfMiddle,
  });
  private readonly gains = new NoticeList(gainsLook);
  /** The lines on attributes that have grown: they rise beside the hero. */
  readonly rising = new Group();
  private lastError = { text: '', until: 0 };
  private readonly news = new Announcements();
  private banner: Notice8 | undefined;
  private battleClock: BattleClock | undefined;
  private image: Picture | null = null;

  constructor() {
    this.rising.eventMode = 'none';
    GameEventCenter.Instance.addListener(RESIZED, this);
  }

  centerEventHandler(): void {
    this.placeLines();
  }

  /** What they stand beside has changed. */
  placeLines(): void {
    this.errors.initPosition();
    this.gains.initPosition();
  }

  /** What went wrong, in the middle of the stage. Whoever taps on reads it once while it stands there. */
  err(text: string, colour = RED): void {
    const { text: last, until } = this.lastError;
    if (text === last && clock.now < until) return;
    this.lastError = { text, until: clock.now + readingTime(text, READ) };
    this.errors.add({ txt: text, color: colour });
  }

  /** What the hero has just done. Whoever reads in a window meanwhile finds it with his gains. */
  showDeed(text: string, colour: number): void {
    if (uim.layers.popLayer.children.length > 0) this.show(text, colour);
    else this.err(text, colour);
  }

  /** What is wrong with the thing that the mouse is on. Phones show it like any other mistake. */
  errAtPointer(text: string): void {
    if (Capability.mobileUI) this.err(text);
    else showAtPointer(text, RED);
  }

  /** What was gained or happened: lines at the left, five at once. */
  show(message: Message | readonly Message[], colour?: number): void {
    for (const line of [message].flat()) {
      const { txt, color } = typeof line === 'string' ? { txt: line } : line;
      this.gains.add({ txt, color: color ?? colour ?? 0xffffff });
    }
  }

  /** Shows or hides the lines at the left. */
  setNoticeVisible(on: boolean): void {
    this.gains.view.visible = on;
  }

  /** What was gained before a window opened stays behind it. */
  stepBack(): void {
    this.gains.stepBack();
    if (this.rising.parent) uim.layers.hudLayer.addChild(this.rising);
  }

  /** What a red packet brought. */
  showHongBaoTips(text: string): void {
    if (!this.banner || this.banner.disposed) this.banner = new Notice8();
    this.banner.show(text);
  }

  /** News for everybody, running along the top. */
  showAnnouce(text: string): void {
    this.news.add(text);
  }

  /** News in the middle of the stage. */
  showAnnounce3(text: string): void {
    this.errors.add({ txt: text, color: GOLD });
  }

  /** Great news on a large banner. */
  showSpecialAnnouce(text: string): void {
    this.showHongBaoTips(text);
  }

  /** A countdown to a server second, until it ends or the map changes. */
  showBiqiTime(endSeconds: number): void {
    this.battleClock?.dispose();
    this.battleClock = new BattleClock();
    this.battleClock.start(endSeconds);
  }

  /** The countdown of the cross-server battle that the hero is in. */
  showkfyjTime(): void {
    this.showBiqiTime(gd.times.timeStamp);
  }

  /** A picture over the hero's head: the escort's mark. */
  showImage(name: string, y = 0): void {
    this.hideImage();
    // Windows cover it as they cover the hero.
    const image = uim.layers.hudLayer.addChild(new Picture(name));
    image.eventMode = 'none';
    image.horizontalCenter = 0;
    const [middle, above] = [uim.stageHeight / 2, uim.stageHeight / 2 - HEAD + y];
    image.y = above < BELOW_ICONS ? middle + BELOW_HERO : above;
    Tween.get<Picture>(image, { loop: true, yoyo: true }).to({ y: image.y - 6 }, 700);
    this.image = image;
  }

  hideImage(): void {
    this.image?.dispose();
    this.image = null;
  }
}
