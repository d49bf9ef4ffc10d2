import { ItemKind } from '#data/bag/BagData';
import { ItemColumn } from '#config/rows/item';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { isHoly } from '../../world/Bag';
import { when } from '../../world/happenings';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';

type Window = readonly [id: number, name: string];

/** The windows that show what takes no cell of the bag, as players call them. */
const windows: Readonly<Record<number, Window | undefined>> = {
  [ItemKind.SOUL_STONE]: [245, '圣器'],
  [ItemKind.TALENT]: [296, '宠物'],
  [ItemKind.GEM]: [291, '天工'],
  [ItemKind.CARD]: [460, '图鉴'],
  [ItemKind.PET_EQUIPMENT]: [296, '宠物'],
  [ItemKind.INSCRIPTION]: [245, '圣器'],
};

/** Holy gear is for the generals. */
const holyGear: Window = [555, '神将'];

const told = ofHero(() => new Set<Window>());

/** Whoever gets the first of a kind looks for it in his bag: he is told where it lies. */
when('gained', (hero, itemId) => {
  const row = itemRow(itemId);
  const window = isHoly(itemId) ? holyGear : windows[row?.[ItemColumn.kind] ?? 0];
  if (!row || !window || told(hero).has(window)) return;
  told(hero).add(window);
  const [id, name] = window;
  const gate = content.tables.open_level[id]?.[0];
  const isOpen = !missing(hero, gate?.openCondition ?? '');
  hero.inform(`${row[ItemColumn.typeText]}不占背包，收在“${name}”里${isOpen ? '' : `，${gate?.tips}`}`);
});
