import type { WindowTable } from '#ui/framework/windowLines';
import { HongBaoPop } from './HongBaoPop';

/** What vouchers buy. */
export const windows: WindowTable = { 779: HongBaoPop };
