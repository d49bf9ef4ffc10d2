import type { Rolldown } from 'vite';

/** The code that an entry of the build has become. */
export const entryFile = ({ output }: Rolldown.RolldownOutput, name: string): Rolldown.OutputChunk =>
  output.find((file) => file.type === 'chunk' && file.isEntry && file.name === name) as Rolldown.OutputChunk;
