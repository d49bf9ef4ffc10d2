/** Other Node programs that end when this one does: by itself, or by a signal to it alone. */
import { spawn } from 'node:child_process';

export function startNode(args, options = { stdio: 'inherit' }) {
  const child = spawn(process.execPath, args, options);
  const end = () => child.kill();
  process.on('exit', end);
  child.on('close', () => process.off('exit', end));
  return child;
}

// Without a listener nothing runs at such an end.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'])
  process.on(signal, () => process.exit(process.exitCode ?? 1));
