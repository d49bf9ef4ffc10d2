const CAREERS = ['战士', '法师', '道士'];

const CHANNELS: Record<number, string> = {
  1: '世界',
  2: '行会',
  3: '系统',
  4: '附近',
  5: '队伍',
  6: '阵营',
  7: '同盟',
  8: '跨服',
  100: '私聊',
};

export const getCareerName = (career: number): string => CAREERS[career - 1] ?? '';

/** The name of a chat channel. */
export const getType = (channel: number): string => CHANNELS[channel] ?? '';

const DIGITS = '零一二三四五六七八九';
const PLACES = ['', '十', '百', '千'];
const SECTIONS = ['', '万', '亿', '万亿', '亿亿'];

/** Up to four digits in Chinese, with one 零 for a gap. */
function section(value: number): string {
  let text = '';
  let gap = false;
  for (let place = 0, left = value; left > 0; place++, left = Math.floor(left / 10)) {
    const digit = left % 10;
    if (digit) text = `${DIGITS[digit]}${PLACES[place]}${gap && text ? DIGITS[0] : ''}${text}`;
    gap = digit === 0;
  }
  return text;
}

/** A whole number in Chinese numerals: 15 is 十五, 10203 is 一万零二百零三. */
export function SectionToChinese(number: number): string {
  if (number === 0) return '零';
  let text = '';
  let short = false;
  for (let i = 0, left = Math.floor(number); left > 0; i++, left = Math.floor(left / 10000)) {
    const part = left % 10000;
    if (part) text = `${section(part)}${SECTIONS[i]}${short && text ? DIGITS[0] : ''}${text}`;
    short = part < 1000;
  }
  return text.replace(/^一十/, '十');
}

export const isInteger = (value: number): boolean => Number.isInteger(value);
