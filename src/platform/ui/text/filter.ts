/** Every text that code or a skin shows passes here, plain or rich. The game may set another filter. */
export const textFilter = {
  pass: (text: string): string => text,
};
