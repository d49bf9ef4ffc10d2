import type { WindowTable } from '#ui/framework/windowLines';
import { KuafuPop } from './KuafuPop';
import { ShenBingPrivilegePop } from './ShenBingPrivilegePop';

/** Battlefields between servers. */
export const windows: WindowTable = {
  314: KuafuPop,
  316: ShenBingPrivilegePop,
};
