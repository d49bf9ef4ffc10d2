import { conditions, dict, int, record } from '../shapes';

/** A gift pack, by activity. */
export const m_spbox = dict(record({ id: int, showcondition: conditions }));
