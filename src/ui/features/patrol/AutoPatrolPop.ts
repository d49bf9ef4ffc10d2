import { PopCommon } from '#ui/framework/PopCommon';
import { AutoPatrolPanel } from './AutoPatrolPanel';

/** The window of the online patrol. */
export class AutoPatrolPop extends PopCommon {
  override radioName = ['在线巡航'];
  override pages = [AutoPatrolPanel];
}
