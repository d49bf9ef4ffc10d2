/** Installs the packages of `package-lock.json` when some of them are missing or of another version. */
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const wanted = 'package-lock.json';
const present = 'node_modules/.package-lock.json';

const read = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

function isInstalled() {
  if (!existsSync(present)) return false;
  const installed = read(present);
  // Optional packages are those of other systems.
  return Object.entries(read(wanted)).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

/** With an older one npm leaves out what the tools are made of, and says so at a later place. */
function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19)) return;
  console.error(`Node 20.19, 22.12 or newer is needed, this is ${process.versions.node}.`);
  process.exit(1);
}

export function install() {
  checkNode();
  process.chdir(fileURLToPath(new URL('..', import.meta.url)));
  if (isInstalled()) return;
  console.log('Installing packages ...');
  // A clean install would also throw away the drawings that lie in node_modules/.cache.
  const command = existsSync(present) ? 'install' : 'ci';
  execFileSync('npm', [command, '--no-audit', '--no-fund'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
}
