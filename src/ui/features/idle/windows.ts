import type { WindowTable } from '#ui/framework/windowLines';
import { NewGuaJiRewardPop } from './NewGuaJiPop';

/** What comes while nobody plays; its pages stand in the windows of the membership and of friends. */
export const windows: WindowTable = { 293: NewGuaJiRewardPop };
