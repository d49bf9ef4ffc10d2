import { content } from '../content';

/** The attack of each career, which texts call by one name. */
const MAIN_ATTACK = { name: '主攻击', names: ['攻击', '魔法', '道术'] };
/** Attributes that are told in percent and kept in hundredths of one. */
const SHARE = 2;

/** What a text promises to heroes of a career, as attributes: "集齐三枚：生命+100，暴击率+1%". */
export function promised(text: string | undefined, career: number): string {
  const rows = Object.entries(content.tables.attribute_score);
  const named = [...(text ?? '').matchAll(/([\u4e00-\u9fa5]+)\+(\d+)/g)].flatMap(([, word = '', value]) => {
    const name = word === MAIN_ATTACK.name ? MAIN_ATTACK.names[career - 1] : word;
    const [id, row] = rows.find(([, { description2 }]) => description2 === name) ?? [];
    return row ? [`${id}#${Number(value) * (row.type === SHARE ? 100 : 1)}`] : [];
  });
  return named.join('|');
}
