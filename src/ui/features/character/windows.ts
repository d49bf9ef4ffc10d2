import type { WindowTable } from '#ui/framework/windowLines';
import { RolePop } from './RolePop';

/** The hero and what he wears. */
export const windows: WindowTable = {
  501: RolePop,
};
