import { int, record, text } from '../shapes';

/** What the dragon souls of all worn pieces do together, by the sum of their levels. */
export const longhunsuit = record({ id: int, allLevel: int, text });
