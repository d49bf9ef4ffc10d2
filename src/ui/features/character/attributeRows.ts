import {
  getAttrIndex,
  getMaxAttrId,
  getSpecialAttrName,
  isSpecialAttr,
  isSpecialAttrMax,
} from '#logic/text/attributeText';
import { cm, emIns, gd } from '#registry';

export interface AttributeRow {
  id: number;
  name: string;
  value: string;
  tips: string;
}

const HEALTH = 1;
const INNER = 36;
const PUNISHMENT = 999;
/** Half as wide as a character: three characters fill the room of four. */
const HALF = '\u2002';
const names: Readonly<Record<number, string>> = {
  [HEALTH]: ['生', '命', '值'].join(HALF),
  [PUNISHMENT]: ['罪', '恶', '值'].join(HALF),
};

/** What the hero has of it right now. */
function current(id: number): number | undefined {
  const hero = emIns.firstPlayer?.fighterObject;
  if (id === HEALTH) return hero?.delayhp ?? 0;
  return id === INNER ? (hero?.delayInner ?? 0) : undefined;
}

/** 2: hundredths of a percent. 3: with its share of what the level is worth. */
function written(value: number, type: number): string {
  const percent = (share: number): string => `${share.toFixed(2)}%`;
  if (type === 2) return percent(value / 100);
  const { levelParam } = gd.player;
  return type === 3 && levelParam ? `${value}(${percent((100 * value) / levelParam)})` : String(value);
}

function rowOf(id: number): AttributeRow[] {
  const row = cm.attribute_score[id];
  if (!row?.display || isSpecialAttrMax(id)) return [];
  const { attribute } = gd.player;
  const value = attribute[id] ?? 0;
  if (isSpecialAttr(id)) {
    const upper = getMaxAttrId(id);
    const most = attribute[upper] ?? 0;
    const name = getSpecialAttrName(id);
    return [
      { id, name, value: most ? `${value}﹣${most}` : '0', tips: cm.attribute_score[upper]?.tips ?? '' },
    ];
  }
  const now = current(id);
  const text = now === undefined ? written(value, row.type) : `${now}/${value}`;
  return [{ id, name: names[id] ?? row.description, value: text, tips: row.tips }];
}

/** The hero's attributes as they are written, a lower and an upper value in one. His evil deeds stand last. */
export function attributeRows(): AttributeRow[] {
  const { attribute, punishmentNum } = gd.player;
  const deeds = {
    id: PUNISHMENT,
    name: names[PUNISHMENT] ?? '',
    value: String(punishmentNum),
    tips: '显示玩家红名值',
  };
  return [...getAttrIndex(Object.keys(attribute)).flatMap(rowOf), deeds];
}
