import { features } from '#ui/features';
import { joinWindows } from '#ui/framework/windowLines';
import { windowTable } from '#ui/windowTable';

/** Every window, also those that players get only after the start. */
export const allWindows = joinWindows({ start: windowTable, features: features.windows });
