/**
 * The practice ground: `npm start`, or `npx tsx sandbox/main.ts [port]` when the content is built. With `built` behind it
 * the client comes from `dist/release` instead of its sources.
 */
import { startSandbox } from './startSandbox';

const USUAL_PORT = 8080;
const page = process.argv.includes('built') ? 'built' : 'sources';

async function start(): Promise<string> {
  const wanted = Number(process.argv.slice(2).find((word) => word !== 'built') ?? process.env.PORT ?? 0);
  if (wanted) return (await startSandbox({ port: wanted, page })).address;
  try {
    return (await startSandbox({ port: USUAL_PORT, page })).address;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return (await startSandbox({ page })).address;
  }
}

const address = await start();
console.log(`
  Play:      ${address}
  A phone:   ${address}?mobile=1
  Somebody:  ${address}?user=ann
`);
