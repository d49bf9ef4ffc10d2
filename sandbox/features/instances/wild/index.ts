/** The primordial world: its bosses and what can be gathered there, halls, realms, and what entries cost. */
import './stamina';
import './offers';
import './bosses';
import './realms';
import './training';
import './fights';
