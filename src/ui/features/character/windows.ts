import type { WindowTable } from '#ui/framework/windowLines';
import { OtherRolePop } from './OtherRolePop';
import { RolePop } from './RolePop';

/** The hero and what he wears. */
export const windows: WindowTable = {
  501: RolePop,
  609: OtherRolePop,
  894: OtherRolePop,
};
