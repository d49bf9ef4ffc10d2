import { ofBelongings } from './belongings';
import { ofEvents } from './events';
import { ofGuild } from './guild';
import { ofPeople } from './people';

/** Every reminder by its name. A layout chooses its own, in its own order. */
export const reminders = { ...ofPeople, ...ofGuild, ...ofEvents, ...ofBelongings };
