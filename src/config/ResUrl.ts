const assets: Readonly<Record<number, string>> = {
  7: 'minimap',
  9: 'icon/item',
  10: 'icon/skill',
  11: 'icon/head',
  20: 'activity/button',
  23: 'look',
  35: 'activity/daily',
  37: 'activity',
  54: 'activity',
  64: 'icon/skill',
  66: 'title',
  67: 'quest',
  68: 'monster',
  69: 'icon/badge',
  71: 'icon/badge',
  72: 'title',
  100: 'model',
};

const data: Readonly<Record<number, (name: string) => string>> = {
  13: (name) => `${name}.json`,
  15: (name) => `${name}.dat`,
  16: (name) => `${name}.zip`,
  19: (name) => `${name}.json`,
  60: (name) => `grid/${name}.dat`,
};

const extensions: Readonly<Record<number, string>> = { 7: '.jpg', 100: '.json' };

/** Where resources lie: logical paths by a name and the kind of resource. */
export const ResUrl = {
  Data: 'resource/data/',
  /** The tables, maps, skins and lists that the game starts with, as one bundle by their paths. */
  Start: 'resource/start.txt',
  PNGExt: '.png',
  /** On the mini-game runtime: addresses change at every request, which defeats caches. */
  NoCache: false,

  /** The path of a resource; a name that is a path already comes back unchanged. */
  url(name: string | number, kind: number): string {
    const text = String(name).replace(/^\/(?!\/)/, '');
    if (/[/:]/.test(text)) return text;
    const place = data[kind];
    if (place) return ResUrl.Data + place(text);
    const folder = assets[kind];
    if (!folder) throw new Error(`There is no resource of kind ${kind} ("${name}")`);
    return `resource/assets/${folder}/${text}${extensions[kind] ?? ResUrl.PNGExt}`;
  },
};
