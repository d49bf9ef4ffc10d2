import type { Control } from './Control';

/** The message controls, made and subscribed once at start-up. One line a control. */
export const controlTable = [] satisfies (new () => Control)[];
