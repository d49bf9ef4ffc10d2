import type { WindowTable } from '#ui/framework/windowLines';
import { AutoPatrolDialog } from './AutoPatrolDialog';
import { AutoPatrolDialog2 } from './AutoPatrolDialog2';
import { AutoPatrolPop } from './AutoPatrolPop';

/** Automatic patrols. */
export const windows: WindowTable = {
  695: AutoPatrolPop,
  911: AutoPatrolDialog,
  912: AutoPatrolDialog2,
};
