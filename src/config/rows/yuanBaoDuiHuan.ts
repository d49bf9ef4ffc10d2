import { conditions, int, record } from '../shapes';

/** How much can be exchanged in a day. */
export const yuanBaoDuiHuan = record({ id: int, condition: conditions, yuanbaomax: int });
