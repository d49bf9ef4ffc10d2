/*
 * Adds a second choice, the scope, to the groups of a counted boss page. The chosen scope is
 * shared state: rowsAsked filters by it when the opener names a boss, and bosses when the list is
 * filled.
 */
import type { BossKind } from '#data/boss/bossLists';
import { skinned } from '#platform/ui/skin/skinned';
import type { Boss } from '#ui/units/bosses/Boss';
import { kindOf } from './BossListPage';
import { CountedBossPage } from './MountBossPage';

const Scope = { OWN: 1, SHARED: 2 } as const;

/** Bosses that leave inscriptions: those of the own server, and those that servers share. */
export class InscriptionBossPage extends skinned(CountedBossPage, 'InscriptionBossPageSkin') {
  protected readonly family = 17;
  protected override readonly hasWays = true;

  protected override myCreated(): void {
    super.myCreated();
    this.scopes.show([
      { key: Scope.OWN, name: '本服' },
      { key: Scope.SHARED, name: '跨服' },
    ]);
    this.scopes.onChoose(() => this.turnList());
  }

  override refr(): void {
    // The scope is set before the base refreshes, because the rows asked for depend on it. A
    // missing or zero argument means the own server.
    this.scopes.chosen = Number(this.opd.args[2]) || Scope.OWN;
    super.refr();
  }

  protected override rowsAsked(group?: number): BossKind[] {
    return super.rowsAsked(group).filter(({ type3 }) => type3 === this.scopes.chosen);
  }

  protected override placeAsked(): unknown {
    // The scope takes the argument that holds the place on other counted pages, so the place moves
    // one further: scope 2 with place 0 names the first shared row.
    return this.opd.args[3];
  }

  protected override regrouped(): void {
    this.scopes.chosen = Scope.OWN;
  }

  protected override bosses(group: number): readonly Boss[] {
    return super.bosses(group).filter((boss) => kindOf(boss)?.type3 === this.scopes.chosen);
  }
}
