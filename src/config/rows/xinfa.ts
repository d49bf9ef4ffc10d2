import { dict, list } from '../shapes';
import { xinfacfg } from './xinfacfg';

/** Stones by kind: 0 the gems that fit into each socket, 1 the soul and holy stones of each category. */
export const xinfa = dict(list(xinfacfg));
