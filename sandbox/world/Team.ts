import { GroupModel } from '#net/models/GroupModel';
import { MapModel } from '#net/models/MapModel';
import type { Hero } from './Hero';
import { nextId } from './ids';

const MOST = 5;
/** How often members hear where the others are. */
const BEAT = 2000;

export const memberBean = (hero: Hero) => ({
  playerName: hero.name,
  rid: hero.lid,
  unionName: hero.guild?.name ?? '',
  sex: hero.sex,
  career: hero.career,
  level: hero.level,
  mapId: hero.place?.id ?? hero.heading?.place.id ?? 0,
  online: !hero.isAway,
});

/** People who go together. The first of them leads; when he goes, the next one does. */
export class Team {
  readonly id = nextId();
  readonly members: Hero[] = [];
  /** Who wants to join. */
  readonly applicants = new Set<Hero>();
  private readonly stop: () => void;
  /** What the members were last told of each other. */
  private told = '';

  constructor(captain: Hero) {
    this.stop = captain.world.clock.every(BEAT, () => this.update());
    this.take(captain);
  }

  get captain(): Hero {
    return this.members[0]!;
  }

  get isFull(): boolean {
    return this.members.length >= MOST;
  }

  get bean() {
    return { groupId: this.id, captainName: this.captain.name, number: this.members.length };
  }

  take(hero: Hero): void {
    hero.team = this;
    for (const member of this.members) member.inform(`${hero.name}加入了队伍`);
    if (this.members.length > 0) hero.inform(`你加入了${this.captain.name}的队伍`);
    this.members.push(hero);
    this.change(hero);
  }

  /** Without its last member the team is gone. */
  part(hero: Hero): void {
    const led = hero === this.captain;
    this.forget(hero);
    for (const member of this.members) {
      member.inform(`${hero.name}离开了队伍`);
      if (led) member.inform(member === this.captain ? '你成了队长' : `${this.captain.name}成了队长`);
    }
  }

  disband(): void {
    const { captain } = this;
    for (const member of [...this.members].reverse()) {
      this.forget(member);
      if (member !== captain) member.inform('队伍已经解散');
    }
  }

  private forget(hero: Hero): void {
    this.members.splice(this.members.indexOf(hero), 1);
    hero.team = undefined;
    hero.send(GroupModel, 2, { groupBean: undefined, playerBeans: [] });
    this.change(hero);
    if (this.members.length === 0) this.stop();
  }

  tell(hero: Hero): void {
    const playerBeans = this.members.map((member) => ({ basicPlayerBean: memberBean(member) }));
    hero.send(GroupModel, 2, { groupBean: this.bean, playerBeans });
  }

  /** Somebody belongs to it now, or does no longer: everybody who sees him can tell. */
  private change(hero: Hero): void {
    hero.place?.tell(hero, MapModel, 2, hero.bean());
    this.told = '';
    this.update();
  }

  private update(): void {
    const beans = this.members.map(memberBean);
    const state = JSON.stringify(beans);
    if (state !== this.told) for (const member of this.members) this.tell(member);
    this.told = state;
    const places = this.members.flatMap(({ lid, place, x, y }) =>
      place ? { rid: lid, mapId: place.id, x, y } : [],
    );
    for (const member of this.members) member.send(GroupModel, 16, places);
  }
}
