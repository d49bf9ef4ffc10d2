/*
 * Lists the players or the hostile monsters in view and lets a tap attack or select them.
 * showRoleInfo and showMonsterInfo each hand follow a way to collect entities; follow draws at
 * once and then again on a timer until another list is chosen or the window closes. Whether an
 * entity is a foe decides the order, the name's style and what a tap does, and it is asked anew
 * each time.
 */
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { emIns, gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { canAttack } from '#scene/relations';
import { ItemRendererBase } from '../ItemRendererBase';
import { UIBase } from '../UIBase';

const REFRESH = 1000;
const MOST = 20;

/**
 * Ranks by full health, not by what is left, so rows don't change places while a fight goes on.
 */
const health = ({ fighterObject }: Entity): number => fighterObject?.maxHp ?? 0;
/**
 * Without a hero of one's own nobody counts as a foe.
 */
const isFoe = (entity: Entity): boolean => !!emIns.firstPlayer && canAttack(emIns.firstPlayer, entity);

/** A friend is chosen, for whatever can be done with him. */
function meet(entity: Entity): void {
  if (isFoe(entity)) emIns.firstPlayer?._entityAI?.attackTarget(entity);
  else emIns.selectEntity(entity.uid);
}

class TargetRow extends skinned(ItemRendererBase<Entity>, 'KillRoleRowSkin') {
  protected override toInitDataBase(): void {
    const { gameObject, fighterObject } = this.data ?? {};
    this.txt_name.text = gameObject?.name ?? '';
    // Those who can't be attacked stand out by the style 'good'; an empty row keeps 'small'.
    this.txt_name.textStyle = this.data && !isFoe(this.data) ? 'good' : 'small';
    // The fallback of 1 keeps the bar's maximum above zero when there is no fighter.
    this.bar_hp.maximum = fighterObject?.maxHp ?? 1;
    this.bar_hp.value = fighterObject?.truehp ?? 0;
  }
}

/** Who is near: players, or monsters to fight. A tap attacks those who can be attacked. */
export class KillRoleListAlert extends skinned(UIBase, 'KillRoleListSkin') {
  /**
   * Ends the running timer; undefined until one of the show methods has been called.
   */
  private stop: (() => void) | undefined;

  protected override myCreated(): void {
    this.list.itemRenderer = TargetRow;
    this.list.onItemTap(({ item }) => meet(item as Entity));
  }

  showRoleInfo(): void {
    this.follow(false, () => Object.values(emIns.getAllPlayer()).filter((player) => !player.isHero));
  }

  showMonsterInfo(): void {
    this.follow(true, () => Object.values(emIns.getAllMonster()).filter(isFoe));
  }

  /**
   * Switches what is listed. The old timer must stop first, or both would go on filling the same
   * list in turn. The collector is a function because entities come and go: each draw calls it
   * afresh.
   */
  private follow(monsters: boolean, all: () => Entity[]): void {
    gd.player.killMonsterSet = monsters;
    this.stop?.();
    const draw = (): void => {
      // Before the hero exists the list is empty and txt_none shows.
      const near = emIns.firstPlayer ? all().filter(({ inView }) => inView) : [];
      // Foes first, and of them the strongest: a boss that has come back would stand below all others.
      const shown = near
        .toSorted((a, b) => Number(isFoe(b)) - Number(isFoe(a)) || health(b) - health(a))
        .slice(0, MOST);
      // The provider of the first draw is kept and refilled, also when the list switches between
      // players and monsters.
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
