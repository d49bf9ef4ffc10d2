/** Fights in the arena: three a side, and against the shadows of others. */
import { numberAt } from '#logic/text/joined';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { Long } from '#platform/Long';
import { DaKuafuType } from '#data/battles/ArenaData';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofHero } from '../../world/ofHero';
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
/** Until a fallen one stands again. */
const BREATH = 600;
const Camp = { OWN: 1, OTHER: 2 } as const;

interface Fight {
  place: Instance;
  team: Hero[];
  others: Hero[];
  kills: Map<Hero, number>;
}

/** The fight that a hero is in, and the skill that he has chosen for it. */
const fights = ofHero((): { now?: Fight | undefined; skill?: number | undefined } => ({}));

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

/** The team that waits for a match with a hero. */
const waiting = ofHero((hero) => ({ team: [hero] }));

function signUp(team: Hero[]): void {
  const [captain] = team;
  const condition = setting(CONDITION);
  for (const hero of team) {
    const isSafe = hero.place?.isSafe(hero.x, hero.y);
    const reason =
      missing(hero, condition) ??
      (triesOf(hero) > 0 ? undefined : `${hero.name}的挑战次数不足`) ??
      (isSafe ? undefined : '请使用回城石回到安全区匹配');
    if (reason) return captain!.warn(reason);
  }
  if (team.some((hero) => recordOf(hero).isMatching)) return;
  for (const hero of team) waiting(hero).team = team;
  tellMatch(team, 1);
  const { world } = captain!;
  world.clock.after(world.between(...SEARCH), () => {
    if (waiting(captain!).team === team && recordOf(captain!).isMatching) meet(team);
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
  if (!recordOf(hero).isMatching) return;
  for (const one of team) waiting(one).team = [one];
  tellMatch(team, 0);
});

/** Somebody was found: both sides see each other for a moment. */
function meet(team: Hero[]): void {
  const { world } = team[0]!;
  const strength = Math.max(...team.map(({ level }) => level));
  const others = [...world.heroes]
    .filter((one) => one instanceof Walker)
    .sort((a, b) => Math.abs(a.level - strength) - Math.abs(b.level - strength))
    .slice(0, SIDE);
  // Somebody always comes from another server.
  while (others.length < SIDE) others.push(new Walker(world, strength));
  const cards = [...team.map((one) => card(one, Camp.OWN)), ...others.map((one) => card(one, Camp.OTHER))];
  for (const hero of team) {
    hero.send(GamepvpModel, 37, Camp.OWN);
    hero.send(GamepvpModel, 44, { player: team.map((one) => card(one)) });
    hero.send(GamepvpModel, 22, cards);
  }
  world.clock.after(READY, () => begin(team, others));
}

function begin(team: Hero[], others: Hero[]): void {
  const row = content.tables.duplicate[ARENA];
  const present = team.filter((hero) => hero.world.heroes.has(hero) && hero.place);
  for (const hero of team) recordOf(hero).isMatching = false;
  if (!row || present.length === 0) return;
  const place = new Instance(team[0]!.world, row, {
    won: (hero) => end(hero, Outcome.WON),
    lost: (hero) => end(hero, Outcome.LOST),
  });
  const fight = { place, team: present, others, kills: new Map<Hero, number>() };
  for (const hero of present) {
    fights(hero).now = fight;
    tellCounts(hero);
    place.enter(hero);
  }
}

const fighting = (hero: Hero): Fight | undefined => {
  const { now } = fights(hero);
  return now?.place === hero.place ? now : undefined;
};

/** How the fight stands, for the board at the edge of the screen. */
function tellBoard({ team, others, kills }: Fight): void {
  const line = (one: Hero, camp: number) => ({
    rid: one.lid,
    camp,
    exist: false,
    roleName: one.name,
    KillCount: kills.get(one) ?? 0,
    KillPlayerCount: 0,
  });
  const duplicateInfoBean = [
    ...team.map((one) => line(one, Camp.OWN)),
    ...others.map((one) => line(one, Camp.OTHER)),
  ];
  for (const hero of team) hero.send(GamepvpModel, 21, { duplicateInfoBean, qiZhiRid: Long.Zero });
}

when('killed', (hero) => {
  const fight = fighting(hero);
  if (!fight) return;
  fight.kills.set(hero, (fight.kills.get(hero) ?? 0) + 1);
  tellBoard(fight);
});

when('died', (hero) => {
  const fight = fighting(hero);
  if (!fight) return;
  end(hero, Outcome.LOST);
  // Nobody stays dead in the ring, and who is out of the fight is left alone.
  hero.world.clock.after(BREATH, () => hero.isDead && hero.place === fight.place && hero.revive(1));
  if (fight.team.every((one) => !fighting(one))) fight.place.finish();
});

const names = (heroes: readonly Hero[]): string[] => heroes.map(({ name }) => name);

function report(hero: Hero, outcome: number, { team, others }: Fight): void {
  note(hero, outcome, { teamA: names(team), teamB: names(others) });
  tellAchievements(hero);
}

function end(hero: Hero, outcome: number): void {
  const { now: fight } = fights(hero);
  if (!fight) return;
  const { team, others, kills, place } = fight;
  fights(hero).now = undefined;
  const isWon = outcome === Outcome.WON;
  const rewards = isWon ? openBox(hero, Number(place.rules.showRewards)) : [];
  const [own, theirs] = isWon ? [others.length, 0] : [0, team.length];
  const row = (one: Hero, camp: number, killed: number) => ({
    camp,
    job: one.career,
    sex: one.sex,
    roleName: one.name,
    roleId: one.lid,
    killCount: killed,
    killPlayerCount: killed,
    duoQiCount: 0,
    mvp: Number(killed > 0 && killed === Math.max(...kills.values())),
    multiKillCount: killed,
    showReward: one === hero ? rewards : [],
  });
  hero.send(GamepvpModel, 16, {
    winCamp: isWon ? Camp.OWN : Camp.OTHER,
    winKillCount: Math.max(own, theirs),
    loseKillCount: 0,
    rankList: [
      ...team.map((one) => row(one, Camp.OWN, kills.get(one) ?? 0)),
      ...others.map((one) => row(one, Camp.OTHER, 0)),
    ],
  });
  report(hero, outcome, fight);
}

// ---- the skill that each may choose for a fight

function tellChoices(fight: Fight): void {
  const cfgId = Object.keys(content.tables.buffchoose).map(Number);
  const choice = (hero: Hero, camp: number) => ({
    rId: hero.lid,
    roleName: hero.name,
    camp,
    cfgId,
    select: camp === Camp.OWN ? (fights(hero).skill ?? 0) : (cfgId[0] ?? 0),
  });
  const all = [
    ...fight.team.map((hero) => choice(hero, Camp.OWN)),
    ...fight.others.map((hero) => choice(hero, Camp.OTHER)),
  ];
  for (const hero of fight.team) hero.send(GamepvpModel, 38, all);
}

const skillOf = (choice = 0): number => numberAt(content.tables.buffchoose[choice]?.skillId, 0);

when('arrived', (hero) => {
  const state = fights(hero);
  const { now, skill } = state;
  if (now && now.place === hero.place) {
    tellBoard(now);
    return tellChoices(now);
  }
  state.now = state.skill = undefined;
  if (skill) hero.skills.delete(skillOf(skill));
  // Who is elsewhere before the end has run away.
  if (now) report(hero, Outcome.FLED, now);
});

on(GamepvpModel, 39, (hero, { skillId: choice }) => {
  const fight = fighting(hero);
  const skill = skillOf(choice);
  if (!fight || fights(hero).skill || !skill) return hero.warn('现在不能选择技能');
  if (hero.skills.has(skill)) return hero.warn('你已经会这个技能了');
  fights(hero).skill = choice;
  hero.skills.set(skill, numberAt(content.tables.buffchoose[choice]?.skillId, 1) || 1);
  tellChoices(fight);
  hero.send(GamepvpModel, 40, choice);
});
