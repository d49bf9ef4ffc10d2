/*
 * Runs a tile matching game with a daily prize. Each hero has at most one board, which lives in
 * games until he drops it or replaces a lost one. Moves and tools go through play, which compares
 * the board before and after and sends the difference, and which marks the prize as won once the
 * board is cleared. The prize itself is claimed by a separate request, or mailed when the day
 * ends.
 */
import type { RowOf } from '#config/tables';
import { toNumber } from '#logic/text/joined';
import { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { count, counted } from '../../world/counters';
import { ofDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { sendLeftovers } from '../mail';
import { type Tile, TileBoard } from './TileBoard';

/** What a changed tile does on the client's board. */
const Change = { SAME: 0, NEW: 1, GONE: 2 } as const;
const PRIZE = 1;
/**
 * Prize and tool prices are two rows of the same table: row 1 has the reward, row 2 the costs.
 */
const COSTS = 2;
/** Going on after a loss, as the question about it says. */
const GO_ON = '2#300';

/**
 * The board sits in an object so that it can be replaced or deleted while the record stays the
 * hero's.
 */
const games = ofHero((): { board?: TileBoard } => ({}));
/** Every day there is another prize. */
const prizes = ofDay(() => ({ isWon: false, isRewarded: false }), {
  // A prize that was won but not claimed goes out by mail; one that was claimed isn't given twice.
  end(hero, { isWon, isRewarded }) {
    if (isWon && !isRewarded) sendLeftovers(hero, '消消乐', content.tables.xiaoxiaole[PRIZE]?.reward ?? '');
  },
  tell: (hero) => tellReward(hero),
});

/**
 * A snapshot with the tile objects as keys. It holds strings, so later changes to the board don't
 * reach it.
 */
const seen = (board: TileBoard) => new Map(board.tiles.map((tile) => [tile, look(board, tile)]));
/**
 * What a client can see change in a tile that stays: its category, and whether it is free. Both in
 * one string make the comparison a single one.
 */
const look = (board: TileBoard, tile: Tile): string => `${tile.category} ${board.isFree(tile)}`;
const bean = (board: TileBoard, tile: Tile, status: number) => ({
  ...tile,
  view: board.isFree(tile),
  status,
});
/**
 * Tiles in the row are sent as visible, whatever lay on them on the board.
 */
const rowOf = ({ row }: TileBoard) => row.map((tile) => ({ ...tile, view: true, status: Change.SAME }));

function tellBoard(hero: Hero): void {
  const { board } = games(hero);
  if (!board) return;
  hero.send(YanglegeyangModel, 3, {
    cfgId: 1,
    cardList: board.tiles.map((tile) => bean(board, tile, Change.SAME)),
    temporaryCardList: rowOf(board),
    success: board.isCleared,
  });
}

function tellReward(hero: Hero): void {
  const { isWon, isRewarded } = prizes(hero);
  hero.send(YanglegeyangModel, 5, {
    receiveList: isWon && !isRewarded ? [PRIZE] : [],
    receivedList: isRewarded ? [PRIZE] : [],
  });
}

/** Does something with the board, and tells what has changed on it. */
function play(hero: Hero, move: (board: TileBoard) => boolean): void {
  const { board } = games(hero);
  if (!board) return;
  // Must come before the move, which changes the board in place; afterwards there would be nothing
  // to compare with.
  const before = seen(board);
  // A move that returns false has done nothing, so nothing is sent.
  if (!move(board)) return;
  const gone = [...before.keys()].filter((tile) => !board.tiles.includes(tile));
  // A tile that wasn't there before has no entry in the snapshot, so it differs as well and is
  // sent as NEW. One that became free when its cover was taken is sent as SAME, with its new view.
  const changed = board.tiles.filter((tile) => before.get(tile) !== look(board, tile));
  hero.send(YanglegeyangModel, 4, {
    lose: Number(board.isLost),
    cardList: [
      ...gone.map((tile) => bean(board, tile, Change.GONE)),
      ...changed.map((tile) => bean(board, tile, before.has(tile) ? Change.SAME : Change.NEW)),
    ],
    temporaryCardList: rowOf(board),
    fallBack: !!board.last,
  });
  // Clearing the board wins the day's prize. The whole board follows, since its message carries
  // the success, and then the state of the prize.
  if (!board.isCleared) return;
  prizes(hero).isWon = true;
  tellBoard(hero);
  tellReward(hero);
}

on(YanglegeyangModel, 1, (hero) => {
  const game = games(hero);
  // Nothing can be done any more on a board that is lost.
  if (!game.board || game.board.isLost) game.board = new TileBoard(hero.world);
  tellBoard(hero);
});
on(YanglegeyangModel, 2, tellReward);
on(YanglegeyangModel, 9, (hero) => {
  delete games(hero).board;
});
on(YanglegeyangModel, 7, (hero, { layer, x, y }) =>
  play(hero, (board) => {
    const tile = board.find(layer, x, y);
    // The client names a place, so the tile is looked up and must be free; a lost board takes no
    // more moves.
    if (!tile || board.isLost || !board.isFree(tile)) return false;
    board.take(tile);
    return true;
  }),
);

on(YanglegeyangModel, 6, (hero) => {
  const prize = prizes(hero);
  if (!prize.isWon || prize.isRewarded) return hero.warn('没有可以领取的奖励');
  // Marked before the goods are given, so that a second request finds it claimed.
  prize.isRewarded = true;
  hero.gainAll(content.tables.xiaoxiaole[PRIZE]?.reward ?? '');
  tellReward(hero);
});

// ---- tools: free a few times, then for a price

interface Tool {
  request: 8 | 10 | 11;
  /** The counter of its uses, and the setting that says how many are free. */
  counter: number;
  /**
   * The id of a setting, not a number of uses.
   */
  free: number;
  /**
   * The column of the price in the row of costs.
   */
  cost: keyof RowOf<'xiaoxiaole'>;
  /**
   * Says whether the tool would do anything now. It is asked before payment.
   */
  can: (board: TileBoard) => boolean;
  use: (board: TileBoard) => void;
}
const tools: readonly Tool[] = [
  {
    request: 8,
    counter: 267,
    free: 46094,
    cost: 'moveOutCost',
    can: (board) => board.canMoveOut,
    use: (board) => board.moveOut(),
  },
  {
    request: 10,
    counter: 269,
    free: 46095,
    cost: 'fallBackCost',
    // There must be a last move to take back.
    can: (board) => !!board.last,
    use: (board) => board.putBack(),
  },
  {
    request: 11,
    counter: 268,
    free: 46095,
    cost: 'disruptOrderCost',
    can: (board) => board.tiles.length > 0,
    use: (board) => board.shuffle(),
  },
];
const KEY = 1;

// Each tool gets its own handler with the same steps: check, pay if no free use is left, use,
// count.
for (const { request, counter, free, cost, can, use } of tools) {
  on(YanglegeyangModel, request, (hero) =>
    play(hero, (board) => {
      // With three free uses, counts 0, 1 and 2 are free and the fourth use is paid for.
      const isFree = counted(hero, counter, KEY) < toNumber(setting(free));
      if (board.isLost || !can(board)) return false;
      // Payment is the last check, so a use that is refused for another reason costs nothing.
      if (!isFree && !hero.pays(content.tables.xiaoxiaole[COSTS]?.[cost] ?? '')) return false;
      use(board);
      // Paid uses are counted as well as free ones.
      count(hero, counter, KEY);
      return true;
    }),
  );
}

on(YanglegeyangModel, 12, (hero) =>
  play(hero, (board) => {
    // The one move that wants a lost board. The order matters: on a board that isn't lost, no
    // price is taken.
    if (!board.isLost || !hero.pays(GO_ON)) return false;
    board.moveOut();
    return true;
  }),
);
