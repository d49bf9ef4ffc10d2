import { ItemKind } from '#data/bag/BagContents';
import { ItemColumn } from '#config/rows/item';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';

/** The windows that show what takes no cell of the bag, as players call them. */
const windows: Readonly<Record<number, readonly [id: number, name: string]>> = {
  [ItemKind.SOUL_STONE]: [398, '炼体'],
  [ItemKind.TALENT]: [296, '宠物'],
  [ItemKind.GEM]: [291, '天工'],
  [ItemKind.CARD]: [460, '图鉴'],
  [ItemKind.PET_EQUIPMENT]: [296, '宠物'],
  [ItemKind.INSCRIPTION]: [245, '圣器'],
};

const told = ofHero(() => new Set<number>());

/** Whoever gets the first of a kind looks for it in his bag: he is told where it lies. */
when('gained', (hero, itemId) => {
  const row = itemRow(itemId);
  const kind = row?.[ItemColumn.kind] ?? 0;
  const window = windows[kind];
  if (!row || !window || told(hero).has(kind)) return;
  told(hero).add(kind);
  const [id, name] = window;
  const gate = content.tables.open_level[id]?.[0];
  const isOpen = !missing(hero, gate?.openCondition ?? '');
  hero.inform(`${row[ItemColumn.typeText]}不占背包，收在“${name}”里${isOpen ? '' : `，${gate?.tips}`}`);
});
