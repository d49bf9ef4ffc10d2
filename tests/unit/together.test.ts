/** Two players in one world, one at a desk and one with a phone: what they do together, and what becomes of it when one is lost. */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { FightMode } from '#scene/relations';
import type { UnionCreateDialog } from '#ui/framework/dialogs/UnionCreateDialog';
import type { PlayerBloodView } from '#ui/hud/targets/PlayerBloodView';
import type { ReminderStrip } from '#ui/hud/units/ReminderStrip';
import { enterInstance } from '../../sandbox/features/instances/entries';
import { Walker } from '../../sandbox/world/Walker';
import { useDownloads } from '../harness/downloads';
import { anotherGame, PlayedGame } from '../harness/played';

const [BAG, PEOPLE, GUILD, FOUNDING] = [541, 526, 506, 705];
const [ARENA, SKILLS, RESULT] = [318, 752, 3201];
const [LENT_SKILL, FLAMES] = [855, 11061];
const { PEACE, LEAGUE } = FightMode;
/**
 * The order matters: held answers with counts in this order, and the trade test compares them as
 * triples.
 */
const [HERBS, STONE, GOLD] = [101, 404, 1];
const CAVE = 188101;

/**
 * Both clients live in one process and one world, so windows, data and messages have to be reached
 * through the rooms of each game. The tests share the two players and run in order, hence the
 * cleaning up of teams and places between them.
 */
let ann: PlayedGame;
let bob: PlayedGame;

beforeAll(async () => {
  ann = await PlayedGame.start('desktop');
  // Needs the first game to be running, as bob joins the world that ann has started.
  bob = await anotherGame(ann, 'mobile', { username: 'bob' });
  ann.order({ do: 'level', level: 60 });
  ann.order({ do: 'go', hero: bob.hero.name, x: 66, y: 54 });
  await ann.pass(4000);
}, 300_000);
beforeEach(() => {
  useDownloads();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
/** What is on its way comes. */
afterAll(() => ann.pass(2000));

function closeWindows(): void {
  // The loop has no body: closeTopmost closes one window per call and ends the loop when it finds
  // none.
  for (const { rooms } of [ann, bob]) while (rooms.uim.closeTopmost());
}

/** Chooses the other player in the world, and does something with him. */
async function meet(
  one: PlayedGame,
  other: PlayedGame,
  button: 'btn_yi' | 'btn_zu' | 'btn_you',
): Promise<void> {
  closeWindows();
  await one.pass(300);
  const { x, y } = one.rooms.emIns.getEntity(other.hero.lid.toString())!.view.getGlobalPosition();
  // Aimed 45 above the origin of the figure rather than at it.
  one.stage.tap({ x, y: y - 45 });
  await one.pass(300);
  // Found by a property, because the class is imported as a type only and doesn't exist when the
  // test runs.
  const target = one.find((view) => button in view) as PlayerBloodView;
  // The view can still be unfolded from an earlier meeting, so it is touched only while its
  // buttons are hidden.
  if (!target.grp_btns.visible) await one.touch(target.p_group);
  await one.touch(target[button]);
}

const reminders = (game: PlayedGame) => game.find((view) => 'breathe' in view) as ReminderStrip;

/** Answers what waits for him. */
async function answer(game: PlayedGame, reminder: string, text: string): Promise<void> {
  // It may have taken the place of another one.
  await game.pass(500);
  await game.touch(reminders(game).button(reminder)!);
  await game.press(text);
}

async function offer(game: PlayedGame, itemId: number): Promise<void> {
  const isCell = (view: Container & { data?: { itemId?: number } }): boolean => view.data?.itemId === itemId;
  const cell = game.find(isCell, game.rooms.uim.getUI(BAG) as unknown as Container)!;
  // Both taps fall on the same cell with no time passed in between.
  for (const _tap of ['first', 'second']) game.stage.tap(cell);
  await game.press('确定');
}

const held = ({ hero: { bag } }: PlayedGame): number[] => [HERBS, STONE, GOLD].map((id) => bag.count(id));

async function comeBack(game: PlayedGame): Promise<void> {
  await game.press('重连');
  // The button only starts the way back. What counts is that the world has the hero again, and the
  // second after it lets the client catch up.
  await game.until('he is back', () => !game.hero.isAway);
  await game.pass(1000);
}

test('friends are those who have said yes, until one of them has enough', async () => {
  // The refusal has to come first, since after the yes they are friends and there is nothing left
  // to ask.
  for (const [text, told] of [
    ['拒绝添加', '听雨谢绝了你的好友申请'],
    ['加为好友', '听雨成了你的好友'],
  ] as const) {
    await meet(ann, bob, 'btn_you');
    await answer(bob, 'friend', text);
    expect(ann.reading(told)).toBeDefined();
  }
  for (const [game, friend] of [
    [ann, '听雨'],
    [bob, '试剑'],
  ] as const) {
    // Each strikes the other off in his own list: bob still looks for ann's name in his after she
    // has removed him.
    closeWindows();
    game.rooms.uim.show(PEOPLE, { data: null, args: [1] });
    const list = game.rooms.uim.getUI(PEOPLE) as unknown as Container;
    await game.press(friend, list);
    await game.press('删除好友');
    expect(game.reading(friend, list)).toBeUndefined();
  }
});

test('whoever wants what the other has just asked him for has agreed', async () => {
  for (const [button, told] of [
    ['btn_you', '听雨成了你的好友'],
    ['btn_yi', '挑选中'],
    ['btn_zu', '听雨加入了队伍'],
  ] as const) {
    await meet(ann, bob, button);
    // The second request stands for the answer, which is why no reminder may be left on either
    // side afterwards.
    await meet(bob, ann, button);
    expect(ann.reading(told)).toBeDefined();
    for (const game of [ann, bob])
      expect(['friend', 'deal', 'invite', 'apply'].filter((name) => reminders(game).isShown(name))).toEqual(
        [],
      );
  }
  // The last round has made them a team, which would get in the way of the invitations tested
  // later.
  ann.hero.team?.disband();
});

test('a trade changes hands whole, or not at all when one of them is lost; then they trade anew', async () => {
  ann.order({ do: 'give', hero: ann.hero.name, item: HERBS, count: 7 });
  ann.order({ do: 'give', hero: bob.hero.name, item: STONE, count: 3 });
  // Taken after the gifts, so ann starts with 7 herbs and bob with 3 stones.
  const before = [held(ann), held(bob)];
  const begin = async (): Promise<void> => {
    await meet(ann, bob, 'btn_yi');
    await answer(bob, 'deal', '同意');
    await offer(ann, HERBS);
  };
  await begin();
  for (const game of [ann, bob]) await game.press('锁定报价');
  await bob.pass(400);
  await bob.press('确认交易');
  // Bob has confirmed and ann hasn't, so the line breaks when the trade is half agreed.
  bob.cut();
  await ann.until('ann hears of it', () => ann.reading('交易已取消') && ann.reading('听雨掉线了'));
  await comeBack(bob);
  // Both bags are as before, and the trade window is gone from bob's screen after his return.
  expect([held(ann), held(bob), bob.reading('交易')]).toEqual([...before, undefined]);

  await begin();
  await offer(bob, STONE);
  // The text is the outer loop, so both have locked their offers before either confirms.
  for (const text of ['锁定报价', '确认交易']) for (const game of [ann, bob]) await game.press(text);
  expect(ann.reading('交易完成')).toBeDefined();
  // The herbs and the stones have changed sides completely: 7 to bob, 3 to ann.
  expect([held(ann), held(bob)]).toEqual([
    [0, 3, 0],
    [7, 0, 0],
  ]);
});

test('whoever is struck while he keeps the peace hears why he strikes at nobody', async () => {
  closeWindows();
  const told = vi.spyOn(ann.rooms.ncm, 'err');
  const attacker = ann.rooms.emIns.getEntity(bob.hero.lid.toString())!;
  // The attacker is entered in ann's data directly, so no blow has to be struck for the row to
  // appear.
  ann.rooms.gd.arpgInst.addAttacker(attacker);
  const row = await ann.until('she sees who it is', () => ann.find((view) => 'killgro' in view));
  await ann.touch(row);
  expect(told).toHaveBeenCalledWith('和平模式打不了对方，先换一种攻击模式');
  // Touching the row must not start a fight that her mode forbids.
  expect(ann.rooms.gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
});

test('a team hears who comes, who is lost and who goes', async () => {
  await meet(ann, bob, 'btn_zu');
  await bob.touch(reminders(bob).button('invite')!);
  // The invitation is opened but left unanswered until it runs out, whereupon bob's choice
  // vanishes and ann is told.
  await bob.pass(31_000);
  expect([bob.reading('同意'), ann.reading('听雨没有回应你的邀请')]).toEqual([undefined, expect.anything()]);
  await meet(ann, bob, 'btn_zu');
  await answer(bob, 'invite', '拒绝');
  expect(ann.reading('听雨谢绝了你的邀请')).toBeDefined();
  await meet(ann, bob, 'btn_zu');
  await answer(bob, 'invite', '同意');
  expect(ann.reading('听雨加入了队伍')).toBeDefined();

  // Whoever is on another map is met on foot.
  ann.order({ do: 'go', hero: ann.hero.name, map: 1002, x: 20, y: 60 });
  await ann.pass(3000);
  for (const text of ['队伍', '试剑', '前去会合']) await bob.press(text);
  // Being on the same map isn't enough; he has to have walked up to her.
  await bob.until(
    'they have met',
    () => bob.hero.place === ann.hero.place && bob.hero.distance(ann.hero) < 2,
  );
  ann.order({ do: 'go', map: 1001, x: 66, y: 54 });
  await ann.pass(3000);

  ann.cut();
  // Read from bob's client, since the point is what he gets to see of ann's absence.
  const members = (): boolean[] =>
    bob.rooms.gd.group.teamMember.map(({ basicPlayerBean }) => basicPlayerBean.online);
  await bob.until('ann is away', () => members().includes(false));
  await comeBack(ann);
  await bob.until('ann is there again', () => members().every(Boolean));
  // The first time she came back soon and kept her place. This time nobody calls her back until
  // the team has dropped her.
  ann.cut();
  await bob.until('ann is gone', () => bob.reading('试剑离开了队伍'));
  await comeBack(ann);
  // Bob is left as the only member, and ann's client has forgotten the team it knew before the
  // break.
  expect([members(), ann.rooms.gd.group.myTeam]).toEqual([[true], undefined]);

  // What she looks at is asked for anew when she is back.
  ann.rooms.uim.show(PEOPLE, { data: null, args: [2] });
  await ann.press('附近队伍');
  expect(ann.reading('申请')).toBeDefined();
  ann.cut();
  // The team goes while ann is cut off, so no message can tell her. Only a fresh request after her
  // return clears the old entry.
  bob.hero.team?.disband();
  await comeBack(ann);
  expect(ann.reading('申请')).toBeUndefined();
});

test('whoever is called to the fight of a team that is gone meanwhile isn’t sent there alone', async () => {
  closeWindows();
  await meet(ann, bob, 'btn_zu');
  await answer(bob, 'invite', '同意');
  enterInstance(ann.hero, CAVE);
  await ann.pass(6000);
  // Bob already has the call on his screen, and the team ends before he accepts it.
  ann.hero.team?.disband();
  await bob.press('确定');
  expect(bob.reading('藏宝洞里已经没有你的队友了')).toBeDefined();
  // Brings ann out of the cave, so that the next tests don't begin with her in an instance.
  ann.hero.goBack();
  await ann.pass(3000);
});

test('a guild ends for the member who was away, too', async () => {
  closeWindows();
  ann.order({ do: 'give', hero: ann.hero.name, item: GOLD, count: 10_000 });
  ann.rooms.uim.show(GUILD);
  await ann.press('创建行会');
  const founding = ann.rooms.uim.getUI(FOUNDING) as UnionCreateDialog;
  founding.textinput.text = '听雨楼';
  await ann.touch(founding.btn_create);
  bob.rooms.uim.show(GUILD);
  await bob.press('加入');
  expect(ann.rooms.gd.union.onlineNum).toBe(2);
  bob.cut();
  // The guild may end only after bob is known to be away, or he would hear of it directly.
  await ann.until('bob is away', () => ann.rooms.gd.union.onlineNum === 1);
  await ann.press('行会成员');
  for (const text of ['解散行会', '确定']) await ann.press(text);
  await comeBack(bob);
  expect(bob.reading('还没有行会，来做第一个会长吧')).toBeDefined();
  // What he missed reaches him as mail, besides the window that shows him without a guild.
  expect(bob.rooms.gd.email.emails.map(({ content }) => content)).toContain('听雨楼解散了');
});

test('two who look for a fight meet each other, and whoever is lost in it has lost it', async () => {
  closeWindows();
  for (const game of [ann, bob]) {
    game.rooms.uim.show(ARENA, { data: null, args: [0] });
    await game.press('开始匹配');
  }
  await ann.until('both are in the ring', () => [ann, bob].every(({ rooms }) => rooms.uim.getUI(SKILLS)));
  // Both stand in the same place, yet the peace still holds while they choose a skill. It gives
  // way to LEAGUE further down, after both have confirmed.
  expect([ann.hero.place, ann.rooms.gd.arpgInst.fightModel]).toEqual([bob.hero.place, PEACE]);
  expect([ann, bob].map((game) => game.reading('正在连接'))).toEqual([undefined, undefined]);
  // Those at his side would perhaps win without him.
  for (const one of bob.hero.place!.heroes())
    if (one instanceof Walker && one.side === bob.hero.side) one.foes = [];
  for (const game of [ann, bob]) for (const text of ['燎原斩', '确定']) await game.press(text);
  const lent = await ann.until('the skill is hers', () => ann.rooms.uim.getUI(LENT_SKILL));
  await ann.until('they may strike each other', () => ann.rooms.gd.arpgInst.fightModel === LEAGUE);
  await ann.touch(lent as unknown as Container);
  // A cooldown under this id is the proof that the lent skill was really used and not just tapped.
  await ann.until('she has struck with it', () => ann.rooms.gd.skill.skillCDs[FLAMES]);
  bob.cut();
  await ann.until('ann has won', () => ann.rooms.uim.getUI(RESULT));
  await comeBack(bob);
  await ann.press('离开');
  await ann.until('both are back in town', () =>
    [ann, bob].every(({ rooms }) => rooms.gd.map.curMapId === 1001),
  );
  // The fight counts for both, the win only for ann: bob's loss stands although he came back.
  // Other fields of the record aren't compared.
  expect([ann, bob].map(({ rooms }) => rooms.gd.honourbattle.wzzbCountInfo)).toMatchObject([
    { todayCount: 1, todayWinCount: 1, matchState: 0 },
    { todayCount: 1, todayWinCount: 0, matchState: 0 },
  ]);
});
