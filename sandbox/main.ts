/**
 * The practice ground: `npm start`, or `npx tsx sandbox/main.ts [port]` when the content is built. With `built` behind it
 * the client comes from `dist/release` instead of its sources; with `veterans` heroes have something of everything.
 */
import { startSandbox } from './startSandbox';

const USUAL_PORT = 8080;
const words = process.argv.slice(2);
const options = {
  page: words.includes('built') ? ('built' as const) : ('sources' as const),
  veterans: words.includes('veterans'),
};

async function start(): Promise<string> {
  const wanted = Number(words.find((word) => /^\d+$/.test(word)) ?? process.env.PORT ?? 0);
  if (wanted) return (await startSandbox({ port: wanted, ...options })).address;
  try {
    return (await startSandbox({ port: USUAL_PORT, ...options })).address;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return (await startSandbox(options)).address;
  }
}

const address = await start();
console.log(`
  Play:      ${address}
  A phone:   ${address}?mobile=1
  Somebody:  ${address}?user=ann
`);
