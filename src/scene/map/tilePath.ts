/** Where the picture of a ground tile lies; the content build puts it there. */
export const tilePath = (data: string, column: number, row: number): string =>
  `resource/assets/map/${data}/${column}_${row}.jpg`;
