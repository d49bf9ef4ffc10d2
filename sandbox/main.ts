/** The practice ground: `npm start`, or `npx tsx sandbox/main.ts [port]` when the content is built. */
import { startSandbox } from './startSandbox';

const USUAL_PORT = 8080;

async function start(): Promise<string> {
  const wanted = Number(process.argv[2] ?? process.env.PORT ?? 0);
  if (wanted) return (await startSandbox({ port: wanted })).address;
  try {
    return (await startSandbox({ port: USUAL_PORT })).address;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return (await startSandbox()).address;
  }
}

const address = await start();
console.log(`
  Play:      ${address}
  A phone:   ${address}?mobile=1
  Somebody:  ${address}?user=ann
`);
