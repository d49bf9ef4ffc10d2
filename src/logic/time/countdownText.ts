const UNITS = [
  { seconds: 86400, name: '天' },
  { seconds: 3600, name: '时' },
  { seconds: 60, name: '分' },
  { seconds: 1, name: '秒' },
];

export interface CountdownStyle {
  /** The largest unit used; hours then count past 24. */
  from?: 'days' | 'hours';
  /** How many units at most, counted from the largest that is not 0. */
  units?: number;
  /** Two digits each. */
  pad?: boolean;
}

/** Time left as 天, 时, 分 and 秒, without leading zero units; less than nothing counts as nothing. */
export function countdownText(
  seconds: number,
  { from = 'days', units = 4, pad = false }: CountdownStyle = {},
) {
  let left = Math.max(0, Math.floor(seconds));
  const used = from === 'days' ? UNITS : UNITS.slice(1);
  const first = used.findIndex((unit) => left >= unit.seconds);
  return used
    .slice(first === -1 ? -1 : first)
    .slice(0, Math.max(1, units))
    .map((unit) => {
      const count = Math.floor(left / unit.seconds);
      left -= count * unit.seconds;
      return String(count).padStart(pad ? 2 : 1, '0') + unit.name;
    })
    .join('');
}

/** Clock digits joined by ":", from hours ("05:00:09") or from minutes ("05:09"). */
export function clockText(seconds: number, from: 'hours' | 'minutes' = 'hours'): string {
  const left = Math.max(0, Math.floor(seconds));
  const parts = [Math.floor(left / 60), left % 60];
  if (from === 'hours') parts.splice(0, 1, Math.floor(left / 3600), Math.floor(left / 60) % 60);
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}
