/** The three heroes of the pictures before the game. */
import type { Gear } from '../figures/gear';
import type { Dress } from '../figures/outfits';

/**
 * Shared by `warrior`, `mage`, `saber` and `staff`, so a change here recolours all four; `monk`,
 * `hair` and `jade` carry trims of their own.
 */
export const trim = '#d09a3a';

export const warrior: Dress = {
  sex: 1,
  cut: 'plate',
  shoulders: 'horned',
  cape: '#6a130c',
  colors: { main: '#7a1d10', under: '#1f1a1c', trim, plate: '#3a3334' },
};

export const mage: Dress = {
  sex: 2,
  cut: 'robe',
  shoulders: 'winged',
  colors: { main: '#3a1f55', under: '#cfc4d8', trim, plate: '#7a2440' },
};

export const monk: Dress = {
  sex: 1,
  cut: 'robe',
  shoulders: 'plain',
  colors: { main: '#c6c9c2', under: '#dcd8cc', trim: '#8f7434', plate: '#20313f' },
};

/**
 * Takes the sex so that the hair goes with the dress it is worn with: the pictures pass 1 for
 * `warrior` and `monk`, 2 for `mage`.
 */
export const hair = (sex: number): Gear => ({
  kind: 'hair',
  sex,
  colors: { main: '#15110f', trim: '#b99144' },
});

export const saber: Gear = { kind: 'saber', colors: { main: '#a8846a', trim, glow: '#ff5a1e' } };
export const staff: Gear = { kind: 'staff', colors: { main: '#4a2a55', trim, glow: '#c05aff' } };
export const jade: Gear = { kind: 'sword', colors: { main: '#a9c4bd', trim: '#2d8a74', glow: '#6affcc' } };
