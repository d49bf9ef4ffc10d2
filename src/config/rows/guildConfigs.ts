import { conditions, int, record, text } from '../shapes';

/** An activity of the guild. */
export const guildConfigs = record({ id: int, typeName: text, condition: conditions });
