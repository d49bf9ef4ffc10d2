/** The families of features: each has a scene behind its windows, and the colour of its lights and marks. */
export const families = {
  formations: '#5fd39a',
  relics: '#ffb648',
  forging: '#ff7a32',
  compounding: '#b070ff',
  pets: '#8fcf4a',
  mount: '#7cc4f0',
  clothes: '#f08aa8',
  body: '#a6e4f4',
  spirit: '#8288ff',
  wheels: '#4a7ae8',
  shops: '#f0503a',
  auction: '#b8405a',
  recharge: '#ffcf4a',
  bosses: '#c8382c',
  wilds: '#d09a4a',
  towers: '#9ab4c8',
  arena: '#e8405a',
  guild: '#4a9a5c',
  desk: '#e8d4a0',
  events: '#ffa040',
  siege: '#ff9038',
} as const;

export type Family = keyof typeof families;
