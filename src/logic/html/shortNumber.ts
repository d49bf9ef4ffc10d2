/** A number in short: from 10000 in 万, then in 亿, with up to two decimals cut, not rounded. */
export function shortNumber(value: number): string {
  const size = Math.abs(value);
  if (size >= 1e8) return `${cut(value / 1e8)}亿`;
  if (size >= 1e4) return `${cut(value / 1e4)}万`;
  return String(value);
}

const cut = (value: number): number => Math.trunc(Math.round(value * 1e6) / 1e4) / 100;
