import { Graphics } from 'pixi.js';
import type { ChatLine } from '#data/social/ChatData';
import { Channel, CHANNEL_BG_COLOR, CHANNEL_COLOR } from '#logic/chat/channels';
import { ChatMessageParser, type ChatRun, EmojiWH, ItemWH } from '#logic/chat/ChatMessageParser';
import { getEquipCopy } from '#logic/gear/equipment';
import { getType } from '#logic/text/texts';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import { Rect } from '#platform/ui/Rect';
import type { View } from '#platform/ui/View';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';
import { BlueVipComponent } from '#ui/framework/widgets/BlueVipComponent';
import { ChatAnnounce } from './ChatAnnounce';

const LINE_SPACING = 7;
const PAD = 3;
/** Cells of items in the chat: their tooltips offer nothing to do with them. */
const FROM_CHAT = 37;
const DICE = 'resource/assets/eff/gameui/chat_diceEff';
const DICE_SCALE = 0.7;
const [MARK_WIDTH, MARK_HEIGHT] = [42, 21];
/** From the top of a mark or badge to the letters' baseline. */
const BASE = 18;

/** Dice that have been seen rolling. */
const rolled = new WeakSet<ChatLine>();

/** A line of the chat: who said what, with emoji, an item, and the mark of its channel in the view of all. */
export class ChatMsgBaseRender extends ItemRenderer<ChatLine> {
  private readonly ground = this.addChild(new Graphics());
  private readonly words = this.addChild(new Label('', { size: 16 }));
  private drawn: ChatLine | null = null;
  /** What stands in the text, and the run that keeps room for it. */
  private inserts: { view: View; run: number; dy: number | undefined }[] = [];

  constructor() {
    super();
    this.words.left = this.words.right = PAD;
    this.words.lineSpacing = LINE_SPACING;
    this.words.top = 2;
    this.words.bottom = LINE_SPACING - 2;
    this.own(this.words.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
  }

  /** In a small place items show by their names. */
  protected get small(): boolean {
    return false;
  }

  private get hasCell(): boolean {
    return !this.small && !!this.data?.itemInfoBeans?.length;
  }

  protected override heightFor(width: number): number {
    return Math.max(super.heightFor(width), this.hasCell ? ItemWH + LINE_SPACING : 0);
  }

  /** What stands in the text finds its place once the text has its lines. */
  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const { words, ground, data } = this;
    ground.clear();
    const colour = data ? CHANNEL_BG_COLOR[data.type] : undefined;
    for (const line of colour === undefined ? [] : words.lineBoxes()) {
      // A cell stands beside the paper.
      const width = line.width + 2 * PAD - (this.hasCell ? ItemWH : 0);
      const box = line.height + LINE_SPACING - 1;
      ground.rect(0, words.y + line.y - 2, width, box).fill(colour);
    }
    for (const { view, run, dy } of this.inserts) {
      const place = words.placeOf(run);
      view.visible = !!place;
      if (place)
        view.position.set(words.x + place.x, words.y + (dy === undefined ? place.base - BASE : place.y + dy));
    }
  }

  protected override dataChanged(): void {
    // Lines never change, and each new one draws the list again.
    if (this.data === this.drawn) return;
    this.drawn = this.data;
    for (const { view } of this.inserts) view.dispose();
    this.inserts = [];
    const { data } = this;
    if (!data) return;
    const runs = ChatMessageParser.parser(data, { marked: true, small: this.small });
    this.words.textFlow = runs;
    runs.forEach((run, i) => this.insert(data, run, i));
    this.insertBadge(data, runs);
    this.words.invalidate();
    this.invalidate();
  }

  /** Without `dy` it stands on the letters' line, however high an emoji makes that. */
  private put(view: View, run: number, dy?: number): void {
    view.includeInLayout = false;
    this.inserts.push({ view: this.addChild(view), run, dy });
  }

  private insert(line: ChatLine, run: ChatRun, i: number): void {
    if (run.isMark) this.put(markOf(line.type), i);
    else if (run.dataEmoji) this.put(emojiOf(line, run.dataEmoji), i, 0);
    else if (run.isItem) {
      const [item] = line.itemInfoBeans ?? [];
      if (!item) return;
      const cell = new BagEquipRender();
      cell.data = Object.assign(getEquipCopy(item), { from: FROM_CHAT });
      this.put(cell, i, 2);
    }
  }

  private insertBadge(line: ChatLine, runs: readonly ChatRun[]): void {
    const kind = ChatMessageParser.badgeOf(line);
    const {
      level = 0,
      isMember = false,
      yearPay = false,
      luxury = false,
    } = line.extraBean ?? line.bean ?? {};
    if (!kind) return;
    const badge = new BlueVipComponent();
    if (kind === 'level') badge.showIcon(`icon_pastrel_vip_0${level}`);
    else badge.setdata(isMember || luxury, level, yearPay, luxury);
    this.put(badge, runs[0]?.isMark ? 1 : 0);
  }
}

/** The name of a channel on a small plate. */
function markOf(channel: number): View {
  const plate = new Group();
  plate.setSize(MARK_WIDTH, MARK_HEIGHT);
  const ground = plate.addChild(
    new Rect({ fill: channel === Channel.SYSTEM ? 0x7a1208 : 0x4a3018, corner: 4 }),
  );
  ground.left = ground.right = ground.top = ground.bottom = 0;
  const name = plate.addChild(new Label(getType(channel), { size: 16 }));
  name.textColor = CHANNEL_COLOR[channel] ?? 0xe1dac0;
  name.horizontalCenter = name.verticalCenter = 0;
  return plate;
}

/** An emoji; dice roll once before they show what fell. */
function emojiOf(line: ChatLine, code: string): View {
  const face = new Picture(`y_c_e_${code}${line.diceNum ? `-${line.diceNum}` : ''}`);
  face.setSize(EmojiWH, EmojiWH);
  if (!line.diceNum || rolled.has(line)) return face;
  rolled.add(line);
  const stand = new Group();
  stand.setSize(EmojiWH, EmojiWH);
  face.visible = false;
  const dice = new NameMovieClip();
  dice.scale.set(DICE_SCALE);
  stand.addChild(face);
  stand.addChild(dice);
  dice.onComplete(() => {
    dice.visible = false;
    face.visible = true;
  });
  NameMovieClipResManager.Instance.getMcByRes(DICE, dice);
  dice.play(1);
  return stand;
}
