/*
 * Slides a drawer in from the right edge of the stage and hands what is tapped in it to the open
 * chat. refr chooses the page, works out the resting place and starts the slide; turnTo fills the
 * lists for the page. A tap on a row runs through pick, which looks up the chat at that moment,
 * acts on it and slides the drawer out; only the end of that slide closes the window. The sliding
 * flag ties these together: while it is set, picks and further calls to slide out are ignored.
 */
import type { PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { emojiCodes } from '#logic/chat/ChatMessageParser';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { keyOf } from '#logic/keys';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIBase } from '#ui/framework/UIBase';
import { DrawerPage, openChat } from './ChatBox';

/** Above the lower edge of the stage. */
const ABOVE = { mobile: 204, desktop: 240 };
/**
 * Pixels that the drawer goes beyond its resting place, to the left, both on arriving and before
 * it leaves.
 */
const OVERSHOOT = 30;
const [LONG, SHORT] = [400, 100];
/**
 * Not in DrawerPage, as it has no list: choosing this tab acts at once and closes the drawer.
 */
const POSITION = 3;
const PAGES = [
  { key: DrawerPage.mention, name: '提及' },
  { key: DrawerPage.emoji, name: '表情' },
  { key: DrawerPage.bag, name: '物品' },
  { key: POSITION, name: '位置' },
];

class EmojiCell extends ItemRenderer<string> {
  private readonly face = this.addChild(new Picture());

  constructor() {
    super();
    this.setSize(44, 44);
    this.face.setSize(34, 34);
    this.face.horizontalCenter = this.face.verticalCenter = 0;
    this.cursor = 'pointer';
  }

  protected override dataChanged(): void {
    this.face.source = this.data && `y_c_e_${this.data}`;
  }
}

/** An item that is shown to the others by a tap: it explains itself only under the pointer. */
class SharedCell extends BagEquipRender {
  /**
   * On phones the parts inside the cell take no touch, so a tap counts for the row and shares the
   * item.
   */
  constructor() {
    super();
    if (Capability.mobileUI) this.interactiveChildren = false;
  }
}

class MentionRow extends skinned(ItemRenderer<string>, 'MentionRowSkin') {
  protected override dataChanged(): void {
    this.txt_name.text = this.data && `@${this.data}`;
  }
}

/** The drawer of the chat: people to mention, emoji, what the hero has to show, and where he is. */
export class ChatPagePanel extends skinned(UIBase, 'ChatPagePanelSkin') {
  private sliding = false;
  private place: PointData = { x: 0, y: 0 };
  /**
   * Takes back the tap listener on the main layer. It starts as an empty function so that refr can
   * call it before there is a listener.
   */
  private forgetWorld = (): void => {};

  protected override myCreated(): void {
    this.eventMode = 'static';
    this.list_at.itemRenderer = MentionRow;
    this.list_emoji.itemRenderer = EmojiCell;
    this.list_bag.itemRenderer = SharedCell;
    // The emoji stay the same and are listed once; people and belongings change, so turnTo lists
    // them afresh.
    this.list_emoji.show(emojiCodes);
    this.tabs.show(PAGES);
    this.own(this.tabs.onChoose((page) => this.turnTo(page)));
    this.list_at.onItemTap(({ item }) => this.pick(() => openChat()?.mention(item as string)));
    this.list_emoji.onItemTap(({ item }) => this.pick(() => openChat()?.setInputTxt(item as string)));
    // Mentions and emoji are only added to the text field, but an item is posted straight away.
    this.list_bag.onItemTap(({ item }) => this.pick(() => openChat()?.doSend(item as GridData)));
  }

  override refr(): void {
    // A missing argument gives NaN, which falls back to the mention page like 0 does.
    this.showPage(Number(this.opd.args[0]) || DrawerPage.mention);
    // Drops the listener of an earlier refr first, or each further one would leave another behind.
    this.forgetWorld();
    this.forgetWorld = onTap(uim.layers.mainLayer, () => this.slideOut());
    // Has to come before slideIn, which reads its target from the place that is set here.
    this.onResize(uim.stageWidth, uim.stageHeight);
    this.slideIn();
  }

  showPage(page: number): void {
    this.tabs.chosen = page;
    this.turnTo(page);
  }

  private turnTo(page: number): void {
    if (page === POSITION) return this.pick(() => openChat()?.session.postPosition());
    this.scr_at.visible = page === DrawerPage.mention;
    this.scr_emoji.visible = page === DrawerPage.emoji;
    this.scr_bag.visible = page === DrawerPage.bag;
    this.list_at.show(people());
    this.list_bag.show(page === DrawerPage.bag ? belongings() : []);
    this.txt_none.visible = page === DrawerPage.mention && people().length === 0;
  }

  private pick(act: () => void): void {
    // A second tap during the slide would otherwise send an item or the position twice.
    if (this.sliding) return;
    act();
    this.slideOut();
  }

  private slideIn(): void {
    this.sliding = true;
    this.x = uim.stageWidth;
    Tween.get<{ x: number }>(this, { replace: true })
      .to({ x: this.place.x - OVERSHOOT }, LONG, Ease.quartOut)
      .to({ x: this.place.x }, SHORT)
      .call(() => (this.sliding = false));
  }

  slideOut(): void {
    if (this.sliding) return;
    this.sliding = true;
    Tween.get<{ x: number }>(this, { replace: true })
      .to({ x: this.place.x - OVERSHOOT }, SHORT)
      .to({ x: uim.stageWidth }, LONG, Ease.quadIn)
      .call(() => this.closeUI());
  }

  override onResize(width: number, height: number): void {
    const above = Capability.mobileUI ? ABOVE.mobile : ABOVE.desktop;
    // On a desktop stage 900 high, a drawer 500 high gets y = 900 - 240 - 500 = 160; on a low
    // stage it stops at the upper edge.
    this.place = { x: width - this.width, y: Math.max(0, height - above - this.height) };
    this.y = this.place.y;
    // During a slide the tween moves x, so only y follows the new size at once.
    if (!this.sliding) this.x = this.place.x;
  }

  protected override closed(): void {
    // The chat hides the drawer when it closes, so this can also run without slideOut; the
    // listener must go either way.
    this.forgetWorld();
    this.sliding = false;
  }
}

/** Whom the player may want to call: his team, whom he talked to, and his friends. */
function people(): string[] {
  // A Set keeps the first place of a repeated name: team A, B, recent B, C and friend A give A, B,
  // C.
  const { friendList, zuijinList } = gd.friend;
  const team = gd.group.teamMember.map(({ basicPlayerBean }) => basicPlayerBean.playerName);
  const names = [...team, ...[...zuijinList, ...friendList].map(({ name }) => name)];
  return [...new Set(names)].filter((name) => name !== gd.player.roleName);
}

/** What the hero wears, then what lies in his bag. */
function belongings(): GridData[] {
  const worn = Object.values(gd.worn.equipInfo).filter((piece) => piece !== undefined);
  // Things in the bag for which getEquipGrid gives nothing drop out here, since flatMap flattens
  // the empty array away.
  const held = Object.values(gd.bag.bagDic).flatMap((item) => GridFactory.getEquipGrid(item, 0) ?? []);
  // Worn entries whose key is '0' are left out. The count is set again because the grid is made
  // anew from the item.
  return [...worn.filter(({ lid }) => keyOf(lid) !== '0'), ...held].map((item) =>
    Object.assign(GridFactory.getEquipGrid(item, 0) ?? item, { count: item.count }),
  );
}
