/** Whole parts of at least 1 that add up to the sum. None is much more than twice the others' average. */
export function share(money: number, count: number, random: () => number): number[] {
  let left = money;
  return Array.from({ length: count }, (_, i) => {
    const others = count - i - 1;
    const most = Math.min(left - others, (2 * left) / (others + 1) - 1);
    const part = others === 0 ? left : 1 + Math.floor(random() * most);
    left -= part;
    return part;
  });
}
