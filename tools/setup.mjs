// Makes a fresh clone ready: packages, and a Chromium for the browser runs. Needs nothing but Node itself.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

/** Runs a command with its output shown; ends this process when it fails. */
export function run(command, args, options = {}) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', ...options });
  if (status !== 0) {
    console.error(`\nfailed: ${command} ${args.join(' ')}`);
    process.exit(status ?? 1);
  }
}

/** Installs the packages that package-lock.json names, unless they are in place. */
export function installPackages() {
  const stamp = 'node_modules/.installed';
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  run('npm', ['ci', '--no-audit', '--no-fund']);
  mkdirSync('node_modules', { recursive: true });
  writeFileSync(stamp, lock);
}

function onPath(name) {
  const found = spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' });
  return found.status === 0 ? found.stdout.trim() : null;
}

/** The Chromium to test with: the setting CHROMIUM, or the one on the PATH. */
export function findChromium() {
  return process.env.CHROMIUM || onPath('chromium') || onPath('chromium-browser') || onPath('google-chrome');
}

/** Finds a Chromium, or installs one where the system's package manager can. */
export function needChromium() {
  const found = findChromium();
  if (found) return found;
  const root = process.getuid?.() === 0;
  if (onPath('apt-get') && (root || onPath('sudo'))) {
    const apt = (...args) => (root ? run('apt-get', args) : run('sudo', ['apt-get', ...args]));
    apt('update', '-qq');
    apt('install', '-y', '-qq', 'chromium');
    const installed = findChromium();
    if (installed) return installed;
  }
  console.error(
    'No Chromium found. Install one (Debian: apt install chromium), or set CHROMIUM to its path.',
  );
  process.exit(1);
}
