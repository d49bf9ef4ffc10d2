/*
 * Shows a family without group tabs: groups is always empty, so no red dot picks a first group,
 * and ownerships supplies the allowance.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { ownerships } from '#ui/units/bosses/ownerships';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { BossListPage } from './BossListPage';

/** All divine-might bosses in one list. */
export class MightPage extends skinned(BossListPage, 'WorldBossPageSkin') {
  protected readonly family = 11;
  protected override readonly reminds = true;
  protected override groups = (): readonly Choice[] => [];
  protected override allowanceOf = ownerships;
}
