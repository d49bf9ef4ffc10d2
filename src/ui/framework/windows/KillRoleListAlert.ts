import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { emIns, gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { canAttack } from '#scene/relations';
import { ItemRendererBase } from '../ItemRendererBase';
import { UIBase } from '../UIBase';

const REFRESH = 1000;
const MOST = 20;

const health = ({ fighterObject }: Entity): number => fighterObject?.maxHp ?? 0;

class TargetRow extends skinned(ItemRendererBase<Entity>, 'KillRoleRowSkin') {
  protected override toInitDataBase(): void {
    const { gameObject, fighterObject } = this.data ?? {};
    this.txt_name.text = gameObject?.name ?? '';
    this.bar_hp.maximum = fighterObject?.maxHp ?? 1;
    this.bar_hp.value = fighterObject?.truehp ?? 0;
  }
}

/** Who is near and can be attacked: players or monsters. A tap attacks. */
export class KillRoleListAlert extends skinned(UIBase, 'KillRoleListSkin') {
  private stop: (() => void) | undefined;

  protected override myCreated(): void {
    this.list.itemRenderer = TargetRow;
    this.list.onItemTap(({ item }) => emIns.firstPlayer?._entityAI?.attackTarget(item as Entity));
  }

  showRoleInfo(): void {
    this.follow(false, () => Object.values(emIns.getAllPlayer()));
  }

  showMonsterInfo(): void {
    this.follow(true, () => Object.values(emIns.getAllMonster()));
  }

  private follow(monsters: boolean, all: () => Entity[]): void {
    gd.player.killMonsterSet = monsters;
    this.stop?.();
    const draw = (): void => {
      const hero = emIns.firstPlayer;
      const near = hero ? all().filter((entity) => entity.inView && canAttack(hero, entity)) : [];
      // The strongest first: a boss that has come back would stand below all others.
      const shown = near.toSorted((a, b) => health(b) - health(a)).slice(0, MOST);
      if (this.list.dataProvider) this.list.dataProvider.replaceAll(shown);
      else this.list.dataProvider = shown;
      this.txt_none.visible = near.length === 0;
    };
    draw();
    this.stop = clock.every(REFRESH, draw, this);
  }

  protected override closed(): void {
    this.stop?.();
  }
}
