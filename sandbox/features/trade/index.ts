/** Buying, selling and winning: from other players, in shops, for real money, by luck. */
import './auction';
import './barter';
import './hunts';
