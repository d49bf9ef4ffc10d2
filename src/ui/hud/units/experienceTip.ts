import { Html } from '#logic/Html';
import { getCol } from '#logic/text/colour';
import { gd, TipsManager } from '#registry';

const TEXT_TIP = 0;
const STYLE = 46;
const LAST_PERCENT = 99;

/** Tells the hero's level and experience in numbers. A level is never told to be complete. */
export function showExperience(x: number, y: number): void {
  const { level, exp, upgrade } = gd.player;
  const percent = Math.min(LAST_PERCENT, Math.round((exp.toNumber() / upgrade.toNumber()) * 100) || 0);
  const lines = [`等级:${level}级${percent}%`, `当前经验:${exp}`, `升级经验:${upgrade}`];
  const colour = getCol(STYLE);
  const text = lines.map((line) => Html.str(line, colour)).join('<br>');
  TipsManager.Instance.showTips(TEXT_TIP, text, 3, x, y);
}
