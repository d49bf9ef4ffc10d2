/*
 * Joins the five settings pages in one window with tabs.
 */
import { Capability } from '#logic/Capability';
import { PopCommon } from '#ui/framework/PopCommon';
import { BasicsPage } from './BasicsPage';
import { CombatPage } from './CombatPage';
import { KeysPage } from './KeysPage';
import { PickupPage } from './PickupPage';
import { ProtectionPage } from './ProtectionPage';

/** The player's settings. */
export class SystemSetPop extends PopCommon {
  override radioName = ['基础', '保护', '战斗', '拾取', Capability.mobileUI ? '' : '按键'];
  /**
   * Names and pages match by place, so the fifth name is emptied, not removed, and both arrays
   * must change together.
   */
  override pages = [BasicsPage, ProtectionPage, CombatPage, PickupPage, KeysPage];
}
