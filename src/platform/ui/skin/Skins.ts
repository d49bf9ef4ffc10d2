/**
 * The parts of every skin, by their names. The content build adds them (`npm run skins` writes `src/generated/skins.ts`),
 * so that a class that names a part its skin lacks does not compile.
 */
// oxlint-disable-next-line no-empty-interface
export interface Skins {}
