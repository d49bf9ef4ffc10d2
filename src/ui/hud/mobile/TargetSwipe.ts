import { Tween } from '#platform/services/Tween';
import type { Picture } from '#platform/ui/Picture';
import { onDrag, onTap, swallowTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { emIns, ncm } from '#registry';

/** Pixels after which a press is a swipe. */
const SWIPE = 24;
const GREEN = 0x00ff00;

const ways = {
  down: {
    none: '当前没有可攻击目标！！！',
    still: 'icon_attack_mosnter1',
    lit: 'icon_attack_mosnter2',
  },
  up: {
    none: '当前没有可攻击玩家！！！',
    still: 'icon_attack_person1',
    lit: 'icon_attack_person2',
  },
};

/** A swipe on the main skill key chooses whom to attack next: down a monster, up a player. So do taps on their marks. */
export class TargetSwipe {
  constructor(
    private readonly monsters: Picture,
    private readonly players: Picture,
  ) {
    onTap(monsters, () => this.choose(true));
    onTap(players, () => this.choose(false));
  }

  /** Listens to the main key, which is a new one after a lost connection. */
  follow(key: View): void {
    let start: number | undefined;
    onDrag(key, {
      move: (event, { y }) => {
        if (Math.abs(event.global.y - y) < SWIPE) return;
        start = y;
        swallowTap(event);
      },
      end: (event) => {
        if (start !== undefined) this.choose(event.global.y > start);
        start = undefined;
      },
    });
  }

  private choose(down: boolean): void {
    const way = down ? ways.down : ways.up;
    const hero = emIns.firstPlayer;
    const ai = hero?._entityAI;
    if (hero && ai) {
      const next = down ? ai.tabSelectMonster() : ai.tabSelectPlayer();
      if (next) ai.attackTarget(next);
      else {
        ncm.err(way.none);
        hero._entityInfo.addEclipse(17.5, GREEN, 0.6, true);
      }
    }
    const mark = down ? this.monsters : this.players;
    mark.source = way.lit;
    Tween.get<{ x: number; y: number }>(mark.scale, { replace: true, owner: mark })
      .to({ x: 1.4, y: 1.4 }, 100)
      .to({ x: 1, y: 1 }, 100)
      .call(() => {
        mark.source = way.still;
      });
  }
}
