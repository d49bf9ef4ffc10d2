/**
 * Fights in the arena, three a side: against others who look for one, or against the shadows of those who don't. Who comes
 * with fewer has passers-by at his side.
 */
import { numberAt } from '#logic/text/joined';
import { CHOOSING, GamepvpModel } from '#net/models/GamepvpModel';
import { Long } from '#platform/Long';
import { DaKuafuType } from '#data/battles/HonourBattleData';
import type { Cell } from '#scene/map/MapGrid';
import { FightMode } from '#scene/relations';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { charm } from '../../world/boons';
import { LOOKS_ON } from '../../world/cast';
import { missing } from '../../world/conditions';
import { happened, when } from '../../world/happenings';
import { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofHero } from '../../world/ofHero';
import { fightsAs } from '../../world/relations';
import { openBox } from '../../world/useItem';
import { Walker } from '../../world/Walker';
import { ARENA, card, note, Outcome, recordOf, tellCounts, triesOf } from './arena';
import { tellAchievements } from './arenaAchievements';

const SIDE = 3;
/** The row of `global` with the condition of a fight. */
const CONDITION = 43158;
/** Milliseconds: the search, and from a match to the fight, while players see whom they meet. */
const SEARCH = [3000, 8000] as const;
const READY = 5500;
/** The share of a blow that hurts another hero in the ring: elsewhere few stand five of them. */
const GENTLE = 0.25;
/** Until a fallen one stands again. */
const BREATH = 600;
/** Levels by which those differ at most who fight together. */
const ALIKE = 10;
/** Seconds for which passers-by stay about once they were asked. */
const PATIENCE = 30;
/** Cells from the middle to where each side stands. */
const APART = 3;
const Camp = { OWN: 1, OTHER: 2 } as const;
/** Waves of shadows, the weakest first. */
const SHADOWS = [121352, 121353, 121354, 121355, 121356, 121357] as const;

/** The figures of shadows, by the sex of whose they are. */
const FIGURES: Readonly<Record<number, number>> = { 1: 8101, 2: 8102 };

/** A fight as one side sees it. */
interface Fight {
  place: Instance;
  team: Hero[];
  others: Hero[];
  /** The column at which the side stands in the beginning. */
  column: number;
  /** What both sides know. */
  ring: Ring;
}

interface Ring {
  /** All have chosen their skills, or had the time for it: now they fight. */
  isOpen: boolean;
  kills: Map<Hero, number>;
  fled: Set<Hero>;
  fallen: Set<Hero>;
  /** Who carries the flag, since he was the last to fell somebody, and how often each has taken it. */
  flag?: Hero;
  flags: Map<Hero, number>;
}

interface State {
  /** The fight that a hero is in. */
  now?: Fight | undefined;
  /** What he has chosen for it. */
  skill?: number | undefined;
  /** Whom he struck before it. */
  mode?: number | undefined;
  /** A passer-by has come into the ring. Until a player is there he goes on travelling. */
  hasJoined?: boolean | undefined;
}
const fights = ofHero((): State => ({}));

function tellMatch(team: readonly Hero[], state: number): void {
  for (const hero of team) {
    recordOf(hero).isMatching = state === 1;
    hero.send(GamepvpModel, 2, {
      matchType: DaKuafuType.wzzb,
      state,
      beanList: team.map((one) => card(one)),
    });
  }
}

/** The team that waits for a match with a hero, until it has one. */
const waiting = ofHero((hero) => ({ team: [hero], isMatched: false }));

const isSearching = (hero: Hero): boolean => recordOf(hero).isMatching && !waiting(hero).isMatched;

/** Why somebody can't look for a match now. */
function whyNot(hero: Hero): string | undefined {
  if (hero.isAway) return '不在线';
  if (recordOf(hero).isMatching) return '正在匹配中';
  const lack = missing(hero, setting(CONDITION)) ?? (triesOf(hero) > 0 ? undefined : '挑战次数不足');
  return lack ?? (hero.place?.isSafe(hero.x, hero.y) ? undefined : '请使用回城石回到安全区匹配');
}

function signUp(team: Hero[]): void {
  const [captain] = team;
  for (const hero of team) {
    const reason = whyNot(hero);
    if (reason) return captain!.warn(team.length > 1 ? `${hero.name}：${reason}` : reason);
  }
  for (const hero of team) {
    Object.assign(waiting(hero), { team, isMatched: false });
    if (hero !== captain) hero.inform(`${captain!.name}要带你去打神魔乱斗，不去就点“取消匹配”`);
  }
  tellMatch(team, 1);
  const { world } = captain!;
  world.clock.after(world.between(...SEARCH), () => {
    if (waiting(captain!).team === team && isSearching(captain!)) match(team);
  });
}

on(GamepvpModel, 1, (hero, { matchType }) => {
  if (matchType === DaKuafuType.wzzb) signUp([hero]);
  else hero.warn('今天没有人报名，改天再来');
});

on(GamepvpModel, 30, (hero) => {
  const { team } = hero;
  if (team?.captain !== hero) return hero.warn('请由队长申请组队匹配');
  // Those who play by themselves have no fights to spare: they watch.
  const players = team.members.filter((member) => member.client);
  if (players.length > SIDE) return hero.warn('最多可允许三名玩家进行组队匹配');
  signUp(players);
});

on(GamepvpModel, 3, (hero) => {
  const { team } = waiting(hero);
  if (!isSearching(hero)) return;
  for (const one of team) {
    waiting(one).team = [one];
    if (one !== hero) one.inform(`${hero.name}取消了匹配`);
  }
  tellMatch(team, 0);
});

/** Players who look for a fight, too, and don't go with the others. */
function rivalsOf(team: readonly Hero[]): Hero[] | undefined {
  const isRival = (one: Hero): boolean =>
    isSearching(one) && !team.some((hero) => hero === one || (hero.team && hero.team === one.team));
  const rival = [...team[0]!.world.heroes].find(isRival);
  return rival && waiting(rival).team;
}

/** So many who play by themselves, about as strong as a team and in nobody's company. */
function passersBy(team: readonly Hero[], count: number): Hero[] {
  const { world } = team[0]!;
  const strength = Math.max(...team.map(({ level }) => level));
  const distance = ({ level }: Hero): number => Math.abs(level - strength);
  const isFree = (one: Hero): boolean =>
    one instanceof Walker &&
    !one.team &&
    !one.isBusy &&
    !one.isDead &&
    fights(one).now?.place.isOver !== false &&
    !team.includes(one);
  const found = [...world.heroes]
    .filter((one): one is Walker => isFree(one) && distance(one) <= ALIKE)
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, count);
  // Somebody always comes from another server.
  while (found.length < count) found.push(new Walker(world, strength));
  for (const one of found) one.huntFor(PATIENCE);
  return found;
}

function match(team: Hero[]): void {
  const rivals = rivalsOf(team);
  if (!rivals) {
    const side = [...team, ...passersBy(team, SIDE - team.length)];
    return meet(side, passersBy(side, SIDE));
  }
  const players = [...team, ...rivals];
  const helpers = passersBy(players, 2 * SIDE - players.length);
  const own = [...team, ...helpers.splice(0, SIDE - team.length)];
  const sides = [own, [...rivals, ...helpers]];
  introduce(own, sides[1]!);
  introduce(sides[1]!, own);
  team[0]!.world.clock.after(READY, () => {
    if (sides.every((side) => side.some(isReady))) begin(sides);
    // Rivals who are lost meanwhile leave their shadows.
    else for (const side of sides) begin([side], passersBy(side, SIDE));
  });
}

function meet(team: Hero[], others: Hero[]): void {
  introduce(team, others);
  team[0]!.world.clock.after(READY, () => begin([team], others));
}

/** Somebody was found: a side sees for a moment whom it meets. */
function introduce(team: readonly Hero[], others: readonly Hero[]): void {
  const cards = [...team.map((one) => card(one, Camp.OWN)), ...others.map((one) => card(one, Camp.OTHER))];
  for (const hero of team) {
    waiting(hero).isMatched = true;
    hero.send(GamepvpModel, 37, Camp.OWN);
    hero.send(GamepvpModel, 44, { player: team.map((one) => card(one)) });
    hero.send(GamepvpModel, 22, cards);
  }
}

/** The strongest shadows that are not above the weakest of a side. */
function shadowWave(side: readonly Hero[]): number {
  const level = Math.min(...side.filter((hero) => hero.client).map((hero) => hero.level));
  const { monsterWave, monster } = content.tables;
  return (
    SHADOWS.findLast((wave) => (monster[monsterWave[wave]?.mid ?? 0]?.showLevel ?? 0) <= level) ?? SHADOWS[0]
  );
}

const isReady = (hero: Hero): boolean =>
  !(hero instanceof Walker) && hero.world.heroes.has(hero) && !!hero.place && !hero.isAway;

/** Where somebody stands in the beginning: beside his mates, so that each can be seen. */
function startOf(hero: Hero, { place, team, column }: Fight): Cell {
  const [x, y] = place.entrance;
  const order = team.indexOf(hero);
  return place.roomAt(column + (column < x ? -2 : 2) * order, y + order);
}

/** One side fights monsters in the shape of `shadows`, two fight each other. */
function begin(sides: readonly Hero[][], shadows: Hero[] = []): void {
  const row = content.tables.duplicate[ARENA];
  const [first] = sides.flat();
  for (const hero of sides.flat()) recordOf(hero).isMatching = false;
  if (!row || !first || !sides.flat().some(({ place }) => place)) return;
  const isDuel = sides.length === 2;
  const place = new Instance(first.world, row, {
    waves: isDuel ? [] : [shadowWave(sides.flat())],
    shapes: shadows.map(({ name, sex }) => ({ name, model: FIGURES[sex] ?? 0 })),
    calm: CHOOSING,
    standsUpAfter: BREATH,
    won: (hero) => end(hero, Outcome.WON),
    lost: (hero) => end(hero, verdict(hero)),
  });
  const ring: Ring = {
    isOpen: false,
    kills: new Map(),
    fled: new Set(),
    fallen: new Set(),
    flags: new Map(),
  };
  const [x] = place.entrance;
  for (const side of sides) {
    const column = sides.length > 1 ? x + (side === sides[0] ? -APART : APART) : x;
    const team = side.filter((hero) => hero.world.heroes.has(hero) && hero.place);
    const others = sides.find((other) => other !== side) ?? shadows;
    for (const hero of team) {
      const fight = { place, team, others, column, ring };
      fights(hero).now = fight;
      if (isDuel) hero.side = side === sides[0] ? Camp.OWN : Camp.OTHER;
      // Until the fight begins nobody strikes anybody, and mates never do.
      fights(hero).mode = hero.fightMode;
      fightsAs(hero, FightMode.PEACE);
      tellCounts(hero);
      // Passers-by would have won before the player is there.
      if (!(hero instanceof Walker)) place.enter(hero, startOf(hero, fight));
    }
  }
  const fight = fights(first).now;
  if (fight) first.world.clock.after(CHOOSING * 1000, () => open(fight));
}

charm({ softens: (hero, hurt) => (hero.side && fights(hero).now ? hurt * GENTLE : hurt) });

const fighting = (hero: Hero): Fight | undefined => {
  const { now } = fights(hero);
  return now?.place === hero.place ? now : undefined;
};

/** How the fight stands, for the board at the edge of the screen. */
function tellBoards({ team, others, ring }: Fight): void {
  for (const hero of [...team, ...others]) {
    const isMate = (one: Hero): boolean => team.includes(one) === team.includes(hero);
    const line = (one: Hero) => ({
      rid: one.lid,
      camp: isMate(one) ? Camp.OWN : Camp.OTHER,
      // Whoever has fallen may go without running away.
      exist: ring.fled.has(one) && !ring.fallen.has(one),
      roleName: one.name,
      KillCount: ring.kills.get(one) ?? 0,
      KillPlayerCount: ring.kills.get(one) ?? 0,
    });
    const duplicateInfoBean = [...team, ...others].map(line).sort((a, b) => a.camp - b.camp);
    hero.send(GamepvpModel, 21, { duplicateInfoBean, qiZhiRid: ring.flag?.lid ?? Long.Zero });
  }
}

const addTo = (counts: Map<Hero, number>, hero: Hero): void =>
  void counts.set(hero, (counts.get(hero) ?? 0) + 1);

function count(hero: Hero, { ring }: Fight): void {
  addTo(ring.kills, hero);
  // What he has struck may fall after him, but he carries nothing any more.
  if (ring.fallen.has(hero)) return;
  if (ring.flag !== hero) addTo(ring.flags, hero);
  ring.flag = hero;
}

/** Whether he fights there himself. Shadows don't. */
const isIn = (hero: Hero, place: Instance): boolean => fights(hero).now?.place === place;
const isOut = (hero: Hero, { fled, fallen }: Ring): boolean => fled.has(hero) || fallen.has(hero);

/** Whose shadow fights under a name. */
const behind = ({ others, place, ring }: Fight, name?: string): Hero | undefined =>
  others.find((one) => one.name === name && !isIn(one, place) && !isOut(one, ring));

when('killed', (hero, { name }) => {
  const fight = fighting(hero);
  if (!fight) return;
  const shadow = behind(fight, name);
  if (shadow) fight.ring.fallen.add(shadow);
  count(hero, fight);
  tellBoards(fight);
});

when('died', (hero, killer) => {
  const fight = fighting(hero);
  if (!fight) return;
  const { ring, place } = fight;
  ring.fallen.add(hero);
  hero.isOut = true;
  if (ring.flag === hero) delete ring.flag;
  const by = killer?.master;
  const slayer = by instanceof Hero ? by : behind(fight, by?.name);
  if (slayer && slayer !== hero) count(slayer, fight);
  const shadow = content.tables.monsterWave[SHADOWS[0]]?.mid ?? 0;
  for (const foe of fight.others) if (isIn(foe, place)) happened('outfought', foe, shadow);
  tellBoards(fight);
  decide(fight);
  if (!place.isOver) hero.inform(LOOKS_ON);
});

/** A side that nobody fights for any more has lost. Passers-by don't stay when those have run whom they came for. */
function decide({ place, team, others, ring }: Fight): void {
  const isHere = (hero: Hero): boolean => isIn(hero, place);
  const isBeaten = team.every((hero) => !isHere(hero) || isOut(hero, ring));
  const isLeft = team.every((hero) => hero instanceof Walker || ring.fled.has(hero));
  if (isBeaten || isLeft) place.finish(others.filter(isHere));
}

/** The points that a side has lost: all of them with its last fighter. */
function lostBy(side: readonly Hero[], ring: Ring): number {
  const out = side.filter((hero) => isOut(hero, ring)).length;
  return out === side.length ? SIDE : out;
}

/** When the time is up, those have won who have felled more. */
function verdict(hero: Hero): number {
  const { team, others, ring } = fights(hero).now ?? {};
  if (!team || !others || !ring) return Outcome.LOST;
  const ahead = lostBy(others, ring) - lostBy(team, ring);
  return ahead > 0 ? Outcome.WON : ahead < 0 ? Outcome.LOST : Outcome.DRAWN;
}

const names = (heroes: readonly Hero[]): string[] => heroes.map(({ name }) => name);

const VERDICTS: Readonly<Record<number, string>> = { [Outcome.WON]: '你赢了', [Outcome.DRAWN]: '打成平手' };

function report(hero: Hero, outcome: number, { team, others }: Fight): void {
  if (hero.isAway) hero.inform(`你掉线时，神魔乱斗已经结束：${VERDICTS[outcome] ?? '你输了'}`);
  note(hero, outcome, { teamA: names(team), teamB: names(others) });
  tellAchievements(hero);
}

function end(hero: Hero, outcome: number): void {
  const { now: fight } = fights(hero);
  if (!fight) return;
  const { team, others, ring, place } = fight;
  fights(hero).now = undefined;
  const isWon = outcome === Outcome.WON;
  const rewards = isWon ? openBox(hero, Number(place.rules.showRewards)) : [];
  let [own, theirs] = [lostBy(others, ring), lostBy(team, ring)];
  // Equal scores read as a draw, also where the others never came.
  if (isWon) own = Math.max(own, theirs + 1);
  if (outcome === Outcome.LOST) theirs = Math.max(theirs, own + 1);
  const best = [...ring.kills].toSorted(([, a], [, b]) => b - a)[0]?.[0];
  const row = (one: Hero, camp: number, killed = ring.kills.get(one) ?? 0) => ({
    camp,
    job: one.career,
    sex: one.sex,
    roleName: one.name,
    roleId: one.lid,
    killCount: killed,
    killPlayerCount: killed,
    duoQiCount: ring.flags.get(one) ?? 0,
    mvp: Number(one === best),
    multiKillCount: killed,
    showReward: one === hero ? rewards : [],
  });
  hero.send(GamepvpModel, 16, {
    winCamp: isWon ? Camp.OWN : Camp.OTHER,
    winKillCount: isWon ? own : theirs,
    loseKillCount: isWon ? theirs : own,
    rankList: [...team.map((one) => row(one, Camp.OWN)), ...others.map((one) => row(one, Camp.OTHER))],
  });
  report(hero, outcome, fight);
}

// ---- the skill that each may choose for a fight

const choices = (): number[] => Object.keys(content.tables.buffchoose).map(Number);
/** Those that are new to a hero. */
const choicesFor = ({ skills }: Hero): number[] => choices().filter((choice) => !skills.has(skillOf(choice)));

function tellChoices({ team, others }: Fight): void {
  const [usual = 0] = choices();
  const choice = (hero: Hero, camp: number) => ({
    rId: hero.lid,
    roleName: hero.name,
    camp,
    cfgId: choicesFor(hero),
    select: hero instanceof Walker ? usual : (fights(hero).skill ?? 0),
  });
  for (const [side, rivals] of [
    [team, others],
    [others, team],
  ] as const) {
    const all = [
      ...side.map((hero) => choice(hero, Camp.OWN)),
      ...rivals.map((hero) => choice(hero, Camp.OTHER)),
    ];
    for (const hero of side) hero.send(GamepvpModel, 38, all);
  }
}

const skillOf = (choice = 0): number => numberAt(content.tables.buffchoose[choice]?.skillId, 0);

when('arrived', (hero) => {
  const fight = fighting(hero);
  const { now, hasJoined } = fights(hero);
  if (!fight && hero instanceof Walker && !hasJoined && now?.place.isOver === false) return;
  if (!fight) return depart(hero);
  // The others have gone before he came.
  if (fight.place.isOver) return end(hero, Outcome.WON);
  // Who was away when his side was found hasn't heard which it is.
  hero.send(GamepvpModel, 37, Camp.OWN);
  tellBoards(fight);
  tellChoices(fight);
  const { skill } = fights(hero);
  if (skill) hero.send(GamepvpModel, 40, skill);
  if (!hero.client) return;
  for (const one of [...fight.team, ...fight.others])
    if (one instanceof Walker && isIn(one, fight.place)) join(one, fights(one).now!);
});
when('left', depart);

/** A passer-by comes, and waits until the fight begins. */
function join(mate: Walker, fight: Fight): void {
  const { place, others, ring } = fight;
  if (mate.place === place || isOut(mate, ring)) return;
  mate.isBusy = !ring.isOpen;
  mate.foes = others.filter((other) => isIn(other, place));
  mate.huntFor(place.rules.totalTime);
  fights(mate).hasJoined = true;
  if (mate.isDead) mate.revive(1);
  place.enter(mate, startOf(mate, fight));
}

/** He is no longer in the ring. Who goes before the end has run away. */
function depart(hero: Hero): void {
  const { now, skill, mode } = fights(hero);
  Object.assign(fights(hero), { now: undefined, skill: undefined, mode: undefined, hasJoined: false });
  if (skill) hero.skills.delete(skillOf(skill));
  if (mode !== undefined) {
    hero.side = 0;
    fightsAs(hero, mode);
  }
  if (hero instanceof Walker) hero.foes = [];
  hero.isOut = false;
  if (!now) return;
  report(hero, now.ring.fallen.has(hero) ? Outcome.LOST : Outcome.FLED, now);
  now.ring.fled.add(hero);
  if (now.ring.flag === hero) delete now.ring.flag;
  tellBoards(now);
  decide(now);
}

/** The fight begins. Who hasn't chosen a skill gets one. */
function open({ place, team, others, ring }: Fight): void {
  if (ring.isOpen || place.isOver) return;
  ring.isOpen = true;
  place.hasten();
  for (const hero of [...team, ...others].filter((one) => isIn(one, place))) {
    if (hero instanceof Walker) hero.isBusy = false;
    else if (!fights(hero).skill) learn(hero, choicesFor(hero)[0]);
    if (hero.side) fightsAs(hero, FightMode.LEAGUE);
  }
}

function learn(hero: Hero, choice = 0): void {
  const skill = skillOf(choice);
  if (!skill) return;
  fights(hero).skill = choice;
  hero.skills.set(skill, numberAt(content.tables.buffchoose[choice]?.skillId, 1) || 1);
  const fight = fighting(hero);
  if (fight) tellChoices(fight);
  hero.send(GamepvpModel, 40, choice);
}

on(GamepvpModel, 39, (hero, { skillId: choice }) => {
  const fight = fighting(hero);
  const skill = skillOf(choice);
  if (!fight || fights(hero).skill || !skill) return hero.warn('现在不能选择技能');
  if (hero.skills.has(skill)) return hero.warn('你已经会这个技能了');
  learn(hero, choice);
  const isChoosing = (one: Hero): boolean => !!one.client && isIn(one, fight.place) && !fights(one).skill;
  if (![...fight.team, ...fight.others].some(isChoosing)) open(fight);
});
