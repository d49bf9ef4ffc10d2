/*
 * Drives the character window, the bag and the skills by taps and drags, and checks the messages
 * sent and the texts shown. Each test starts a fresh game from the small tables below, with a
 * sword, a helmet and a hat worn and a ring and a second helmet in the bag. game.sent() hands over
 * what was sent since its last call, so it is also called just to empty the record before a step
 * that counts.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd, install, TipsManager } from '#registry';
import type { HomeUiDownCtrl } from '#ui/hud/desktop/HomeUiDownCtrl';
import type { BagPop } from '../bag/BagPop';
import type { RolePop } from './RolePop';
import type { RolePop_jn } from './RolePop_jn';
import type { RolePop_role } from './RolePop_role';
import type { RolePop_zb } from './RolePop_zb';

const [ROLE, BAG] = [501, 541];
const [SWORD, HELMET, HAT, RING] = [11, 12, 13, 14];
const [POISON, HOUND] = [31, 32];
/**
 * Column 2 is the name that the tips show, column 23 the slot where the piece belongs.
 */
const gear = (slot: number) => ({ 1: 2, 2: `件${slot}`, 23: slot });
const book = (id: number, skill: number) => ({
  [ItemColumn.id]: id,
  [ItemColumn.useKind]: 3,
  [ItemColumn.useParam]: `${skill}`,
});
/**
 * With display set the attribute gets a row; row 70 below is written by hand without it and has to
 * stay out.
 */
const score = (description: string, type = 1) => ({ description, type, display: 1 });
const tables = {
  item: {
    [SWORD]: gear(1),
    [HELMET]: gear(4),
    [HAT]: gear(401),
    [RING]: gear(2),
    15: book(15, POISON),
    16: book(16, HOUND),
  },
  skill: { [POISON]: { id: POISON, career: 0, level: 9 }, [HOUND]: { id: HOUND, career: 0, level: 15 } },
  attribute_score: {
    1: score('生命'),
    4: score('攻下'),
    5: score('攻上'),
    12: score('暴击', 2),
    60: score('神力', 3),
    70: { description: '暗', type: 1 },
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  // Sword in slot 1, helmet in 4, hat in 401, in the order of the arguments.
  const worn = items(SWORD, HELMET, HAT).map((piece, i) => ({ ...piece, index: [1, 4, 401][i]! }));
  gd.worn.setEquipInfo(worn);
  // Bag row 0 holds the ring and row 1 the helmet, with the lids 1 and 2 that the drags expect.
  fillBag(RING, HELMET);
  // Drops whatever the setup sent.
  game.sent();
});
afterEach(() => game.end());

const lid = (n: number): Long => Long.fromNumber(n);

it('wears what is dragged to where it belongs, and takes off the outermost of several pieces', () => {
  const role = game.open<RolePop>(ROLE);
  const page = role.page as RolePop_zb;
  const bag = game.open<BagPop>(BAG);
  // The windows are set apart, so that a drop meant for one can't land on the other.
  role.position.set(0, 0);
  bag.position.set(700, 0);
  const { uid } = gd.player;
  game.sent();
  const drag = (from: number, to: Parameters<Game['tap']>[0]) => {
    game.stage.drag(bag.itemContainer.rowOf(from)!, to);
    return game.sent();
  };
  // The helmet belongs in slot 4, which the head has, and its lid is 2.
  expect(drag(1, page.headGro)).toEqual([[13017, 1, uid, 4, lid(2)]]);
  // The clothes have no slot 4, so nothing is sent.
  expect(drag(1, page.clothGro)).toEqual([]);
  // The second ring is worn where the player wants it.
  expect(drag(0, page.equipItems.rowOf(7)!)).toEqual([[13017, 1, uid, 9, lid(1)]]);

  // No answer of the server is played in, so the hat is still on when the head is dragged
  // afterwards. That is why 401 is expected twice, before the sword's slot 1.
  game.stage.tap(page.headGro, { button: 2 });
  for (const place of [page.headGro, page.weaponGro]) game.stage.drag(place, bag.itemContainer.rowOf(9)!);
  expect(game.sent()).toEqual([401, 401, 1].map((slot) => [13003, 1, uid, slot]));
});

it('tells of all that is worn on the head at once', () => {
  const page = game.open<RolePop>(ROLE).page as RolePop_zb;
  game.stage.move(page.headGro);
  const { current, second } = TipsManager.Instance;
  expect([current, second].map((tip) => textsOf(tip!)[0])).toEqual(['件4', '件401']);
  // The change names slot 4 without a piece, and the tip that showed it has to close.
  game.receive(13005, { equipChange: [{ equipIndex: 4 }], fightPower: 1 });
  expect(TipsManager.Instance.current).toBeUndefined();
});

it('writes the attributes as their rows say, and follows every blow', () => {
  // 4 and 5 are the ends of one range and share the row "3﹣9"; 850 hundredths of a percent read
  // 8.50%.
  gd.player.attribute = { 1: 500, 4: 3, 5: 9, 12: 850, 60: 30, 70: 1 };
  const page = game.open<RolePop>(ROLE, { data: null, args: [1] }).page as RolePop_role;
  // The half-width spaces inside the padded names count as white space and go too, which leaves
  // 生命值 in one piece.
  const rows = () => textsOf(page.grp_attr).map((text) => text.replaceAll(/\s|:/g, ''));
  const plain = ['生命值', '0/500', '攻击', '3﹣9', '暴击', '8.50%', '神力', '30', '罪恶值', '0'];
  expect(rows()).toEqual(plain);
  // 30 of 300 makes the share 10.00%; before this there was no level value to divide by, and the
  // plain number stood there.
  gd.player.levelParam = 300;
  install({ emIns: { firstPlayer: { fighterObject: { delayhp: 420 } } } } as never);
  gd.arpgInst.sendNotif(202);
  game.stage.settle();
  // Index 1 is the health text and 7 that of attribute 60; everything else must be as before.
  expect(rows()).toEqual(plain.with(1, '420/500').with(7, '30(10.00%)'));
});

it('turns between gear and skills by their buttons, and closes by the same one', () => {
  const { btn_role, btn_skill } = game.open<HomeUiDownCtrl>(203);
  const pages = [btn_role, btn_skill, btn_role, btn_role, btn_skill, btn_skill].map((button) => {
    game.tap(button);
    return (game.uim.getUI(ROLE) as RolePop | null)?.currSelectRadioIndex;
  });
  // A button whose page is already open closes the window, and then there is no index to read. The
  // next press opens the window at the page of its own button.
  expect(pages).toEqual([0, 2, 0, undefined, 2, undefined]);
});

it('leaves a skill that is learned in sight at its place, and puts it before the others at the next look', () => {
  // Opens the page anew at each call, which counts as another look.
  const skills = (): unknown[] => {
    const { list } = game.open<RolePop>(ROLE, { data: null, args: [2] }).page as RolePop_jn;
    return list.dataProvider!.source;
  };
  expect(skills()).toEqual([POISON, HOUND]);
  gd.skill.setSkillList([{ skillId: HOUND, level: 1 }]);
  game.stage.settle();
  // Reads the window that is still open. Calling skills() here would open it again and could hide
  // a change of order.
  const { list } = (game.uim.getUI(ROLE) as RolePop).page as RolePop_jn;
  expect(list.dataProvider!.source).toEqual([POISON, HOUND]);
  // Closing ends the first look; the order may change when the page opens next.
  game.uim.hide(ROLE);
  expect(skills()).toEqual([HOUND, POISON]);
});
