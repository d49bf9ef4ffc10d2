/*
 * Shows the tile game and passes taps on to the server, whose answers alone change the board.
 * Opening sends two requests; a `BOARD` answer rebuilds everything through `lay`, while a `MOVED`
 * answer changes single tiles through `move`. Both work on `tiles`, which finds a picture by its
 * place. The tools run at once while free uses are left and ask for a price after that, and
 * closing the window sends `send9`.
 */
import { CallBack3 } from '#logic/CallBack';
import { globalNumber } from '#logic/globals';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { AudioManager } from '#platform/services/AudioManager';
import type { Button } from '#platform/ui/Button';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, uim } from '#registry';
import { present } from '#logic/lists';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { DrawSound } from '#ui/units/draws/drawSounds';
import { rewardCells } from '#ui/units/rewardCells';

type Board = Reply<typeof YanglegeyangModel, 3>;
type Moves = Reply<typeof YanglegeyangModel, 4>;
type Tile = NonNullable<Board['cardList'][number]>;

const [BOARD, MOVED] = [825, 826];
const RESULT = 997;
/** Pixels of half a tile: tiles lie half over each other. */
const HALF = 27;
/** What becomes of a tile that a move has touched. */
const Change = { NEW: 1, GONE: 2 } as const;
/** So many tiles are moved out at once. */
const OUT = 3;
const PRIZE = 1;
const COSTS = 2;
/** The counters of the tools have one key each. */
const KEY = 1;
const ROW_LENGTH = 7;
const TAP = DrawSound.STEP;

/** Tools: the counter of their uses, the setting that says how many are free, and what each does. */
const tools = {
  out: { counter: 267, free: 46094, cost: 'moveOutCost', what: '移出三张卡片至桌面?', run: 'send8' },
  mix: { counter: 268, free: 46095, cost: 'disruptOrderCost', what: '打乱重组卡牌?', run: 'send11' },
  back: { counter: 269, free: 46095, cost: 'fallBackCost', what: '撤回上一步操作？', run: 'send10' },
} as const;
type Tool = keyof typeof tools;

/**
 * Nothing stops this at zero, so callers test for more than 0: a setting of 2 with 1 use counted
 * leaves 1.
 */
const freeUses = (tool: Tool): number =>
  globalNumber(tools[tool].free) - gd.countData.getCount(KEY, tools[tool].counter);

/**
 * The category is no part of the key, so a tile that changes its kind in place keeps its picture
 * and gets a new face.
 */
const keyOf = ({ level, x, y }: Tile): string => `${level} ${x} ${y}`;

function rest(button: Button, rests: boolean): void {
  button.enabled = !rests;
  button.filters = rests ? [FilterUtil.FILTER_GRAY()] : [];
}

/** Tiles in heaps: three of a kind vanish from the row below. The server knows the rules, and draws the board. */
export class MatchingPop extends skinned(PopUpBase, 'MatchingPopSkin') {
  protected override subjects = () => [gd.sheep, gd.countData];
  private readonly tiles = new Map<string, Picture>();

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /** A tap beside the board ends no game. */
  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_quit, () => this.quit());
    onTap(this.btn_out, () => this.use('out'));
    onTap(this.btn_mix, () => this.use('mix'));
    onTap(this.btn_back, () => this.use('back'));
  }

  override refr(): void {
    super.refr();
    this.prizes.show(rewardCells(cm.xiaoxiaole[PRIZE]?.reward));
    // The board comes with the answer alone.
    this.bindSubject(gd.sheep);
    YanglegeyangModel.ins().send1();
    YanglegeyangModel.ins().send2();
  }

  /**
   * The id alone decides what `news` is taken for; the casts check nothing at run time.
   */
  override update(id: number, news?: unknown): void {
    if (id === BOARD) this.lay(news as Board);
    if (id === MOVED) this.move(news as Moves);
  }

  private quit(): void {
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE) this.closeUI();
    };
    AlertDialog.showAlert(
      '退出后将损失当前游戏进度，是否退出?',
      '提示',
      ['取消', '确定'],
      new CallBack3(answered),
    );
  }

  /**
   * The price stands in the `COSTS` row under the tool's own key, and a missing one is shown as 0.
   * Agreeing sends the same message as a free use; what the player owns isn't looked at here.
   */
  private use(tool: Tool): void {
    const { cost, what, run } = tools[tool];
    const act = (): void => YanglegeyangModel.ins()[run]();
    if (freeUses(tool) > 0) return act();
    const price = itemCount(cm.xiaoxiaole[COSTS]?.[cost]);
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE) act();
    };
    AlertDialog.showAlert(
      `是否消耗${price?.count ?? 0}${nameOf(price?.itemId ?? 0)}${what}`,
      '提示',
      ['取消', '确定'],
      new CallBack3(answered),
    );
  }

  /**
   * The map must be emptied along with the pictures, or `put` would find a disposed one and turn
   * it instead of laying a new tile. Moving out and undoing rest until the answer to a move wakes
   * them.
   */
  private lay({ cardList, temporaryCardList, success }: Board): void {
    for (const tile of this.tiles.values()) tile.dispose();
    this.tiles.clear();
    for (const tile of present(cardList)) this.put(tile);
    this.fillRow(present(temporaryCardList));
    rest(this.btn_out, true);
    rest(this.btn_back, true);
    if (success) uim.show(RESULT, new UIData(true));
  }

  /**
   * `cardList` names just the tiles to change, while the row comes whole and is built anew. Two
   * tiles in the row leave the moving out at rest, three wake it.
   */
  private move({ cardList, temporaryCardList, fallBack, lose }: Moves): void {
    for (const tile of present(cardList)) {
      const key = keyOf(tile);
      if (tile.status !== Change.GONE) this.put(tile);
      else {
        this.tiles.get(key)?.dispose();
        // Without this a tile that later comes to the same place would get the disposed picture.
        this.tiles.delete(key);
      }
    }
    const row = present(temporaryCardList);
    this.fillRow(row);
    rest(this.btn_out, row.length < OUT);
    rest(this.btn_back, !fallBack);
    if (lose === 1) uim.show(RESULT, new UIData(false));
  }

  /** A new tile lies on top; one that is there already turns. */
  private put(tile: Tile): void {
    // New pictures are added at the end of the board and so cover earlier ones: the order of
    // `cardList` decides what lies over what.
    const view = this.tiles.get(keyOf(tile)) ?? this.lie(tile);
    view.source = `icon_match3_${tile.category}${tile.view ? '' : '_dark'}`;
    view.eventMode = tile.view ? 'static' : 'none';
  }

  private lie(tile: Tile): Picture {
    const { level, x, y } = tile;
    const view = this.grp_board.addChild(new Picture());
    // Places count in half tiles: x = 2 lies at 54 pixels, a whole tile beside x = 0.
    view.position.set(x * HALF, y * HALF);
    view.cursor = 'pointer';
    this.tiles.set(keyOf(tile), view);
    // The place can be captured once, since a picture never moves to another key. The tap only
    // asks; the tile stays until the server answers.
    onTap(view, () => {
      AudioManager.Instance.playSound(TAP);
      YanglegeyangModel.ins().send7(level, x, y);
    });
    return view;
  }

  private fillRow(row: readonly Tile[]): void {
    // A destroyed child leaves `children` by itself, which is what ends this loop.
    while (this.grp_row.children.length > 0) this.grp_row.children.at(-1)?.destroy();
    // Tiles past the seventh aren't drawn; the last place, 6, starts at 6 * 54 = 324 pixels.
    for (const [place, { category }] of row.slice(0, ROW_LENGTH).entries()) {
      const view = this.grp_row.addChild(new Picture());
      view.source = `icon_match3_${category}`;
      view.x = place * 2 * HALF;
    }
  }

  protected override draw(): void {
    for (const [tool, badge] of [
      ['out', this.free_out],
      ['mix', this.free_mix],
      ['back', this.free_back],
    ] as const) {
      const left = freeUses(tool);
      badge.visible = left > 0;
      badge.text = `免费${left}次`;
    }
    this.img_taken.visible = (gd.sheep.rewardInfo?.receivedList.length ?? 0) > 0;
  }

  protected override closed(): void {
    super.closed();
    YanglegeyangModel.ins().send9();
  }
}
