/** Small operations on texts and on numbers written as texts. */
export const StringUtil = {
  isEmpty(text: string | null | undefined): text is '' | null | undefined {
    return text === null || text === undefined || text === '';
  },

  /** Cuts a text to a width in which characters outside the single-byte range count 2. */
  substringByLen(text: string, width = 12): string {
    let used = 0;
    let cut = '';
    for (const char of text) {
      used += (char.codePointAt(0) ?? 0) > 0xff ? 2 : 1;
      if (used > width) return `${cut}...`;
      cut += char;
    }
    return text;
  },

  /** Puts the values in the places "{0}", "{1}" and so on; a place without a value stays. */
  substitute(text: string, ...values: readonly unknown[]): string {
    const given = values.length === 1 && Array.isArray(values[0]) ? (values[0] as unknown[]) : values;
    return text.replace(/\{(\d+)\}/g, (place, n: string) =>
      Number(n) < given.length ? String(given[Number(n)]) : place,
    );
  },

  /** Decimal arithmetic without the dust of binary fractions: 0.1 + 0.2 is 0.3. */
  floatAdd: (a: number, b: number) => inWholes(a, b, (x, y, scale) => (x + y) / scale),
  floatSub: (a: number, b: number) => inWholes(a, b, (x, y, scale) => (x - y) / scale),
  floatMul: (a: number, b: number) => inWholes(a, b, (x, y, scale) => (x * y) / (scale * scale)),
  floatDiv: (a: number, b: number) => inWholes(a, b, (x, y) => x / y),
};

function inWholes(a: number, b: number, run: (x: number, y: number, scale: number) => number): number {
  const scale = 10 ** Math.max(decimals(a), decimals(b));
  return run(Math.round(a * scale), Math.round(b * scale), scale);
}

const decimals = (value: number): number => {
  const [digits = '', exponent = '0'] = String(value).split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
};
