import { cm } from '#registry';
import { inOrder } from '../rows';

const FORMATION = 1;

/** A formation's stage, and its star: the levels before it in the same stage. */
export function formationText(level: number): string {
  const rows = cm.zhenfa[FORMATION] ?? {};
  const stage = rows[level]?.showlevel ?? 0;
  const star = inOrder(rows).filter((row) => row.showlevel === stage && row.level < level).length;
  return `${stage}阶${star}星`;
}
