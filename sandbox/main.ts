/** The practice ground: `npm start`, or `npx tsx sandbox/main.ts [port]` when the content is built. */
import { startSandbox } from './startSandbox';

const USUAL_PORT = 8080;

const port = Number(process.argv[2] ?? process.env.PORT ?? USUAL_PORT);
const { address } = await startSandbox({ port });
console.log(`
  Play:      ${address}
  A phone:   ${address}?mobile=1
  Somebody:  ${address}?user=ann
`);
