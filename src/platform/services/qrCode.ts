/** A text as the dark squares of a QR code, row by row. What makes it is loaded with the first code. */
export async function qrCode(text: string): Promise<boolean[][]> {
  const { encode } = await import('uqr');
  return encode(text, { border: 0 }).data;
}
