import { PopCommon } from '#ui/framework/PopCommon';
import { ElitePage, GuardPage, HiddenBossPage, LeaderPage, WorldBossPage } from './families';
import { MightMapPage } from './MightMapPage';
import { MightPage } from './MightPage';

/** Bosses by their families. It is opened with a page, a tab of it and a kind of boss. */
export class BossPop extends PopCommon {
  override radioName = ['世界', '精英', '守护', '首领', '秘藏', '神威', '神域'];
  override pages = [WorldBossPage, ElitePage, GuardPage, LeaderPage, HiddenBossPage, MightPage, MightMapPage];
}
