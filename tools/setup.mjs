// Prepares a fresh clone: installs packages, and Chromium for tests in a browser. Needs only Node.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';

/** Ends this process with a message for the user. */
export function endWith(sentence) {
  console.error(sentence);
  process.exit(1);
}

/** Whether a Node of this version may run the project. `range` is like "^20.19.0 || >=22.12.0". */
export function isInRange(range, version) {
  const numbersOf = (text) => text.match(/\d+/g).map(Number);
  const [major, minor] = numbersOf(version);
  return range.split('||').some((part) => {
    const [leastMajor, leastMinor] = numbersOf(part);
    if (major === leastMajor) return minor >= leastMinor;
    return part.includes('>=') && major > leastMajor;
  });
}

function needNode() {
  const range = JSON.parse(readFileSync('package.json', 'utf8')).engines.node;
  const { node } = process.versions;
  if (!isInRange(range, node))
    endWith(`This project needs Node ${range}. This is Node ${node}: please install another version.`);
}

/** Returns the port's number if it is valid and free; otherwise ends this process. */
export async function needPort(text, host) {
  const port = Number(text);
  if (text.trim() === '' || !Number.isInteger(port) || port < 0 || port > 65535)
    endWith(`PORT must be a number from 0 to 65535, not "${text}".`);
  const probe = createServer();
  await new Promise((resolve) => {
    probe.once('error', ({ code, message }) => {
      if (code === 'EADDRINUSE')
        endWith(`Port ${port} is taken. Stop the program that uses it, or set PORT to another number.`);
      endWith(`The server cannot listen on ${host}:${port} (${message}). Check HOST and PORT.`);
    });
    probe.listen(port, host, () => probe.close(resolve));
  });
  return port;
}

/** Runs a command and shows its output. Ends this process if the command fails. */
export function run(command, args, options = {}) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', ...options });
  if (status !== 0) {
    console.error(`\nThis command failed: ${command} ${args.join(' ')}`);
    process.exit(status ?? 1);
  }
}

/** Installs the packages in package-lock.json, unless npm has already done so. */
export function installPackages() {
  needNode();
  if (!isInstalled()) run('npm', ['ci', '--no-audit', '--no-fund']);
}

/** Compares package-lock.json with the list that npm writes into `node_modules` after each installation. */
function isInstalled() {
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(list)) return false;
  const [wanted, there] = ['package-lock.json', list].map(
    (file) => JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  // npm leaves out optional packages that are for other systems.
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === '' || (there[path] ? there[path].version === version : optional),
  );
}

function onPath(name) {
  const found = spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' });
  return found.status === 0 ? found.stdout.trim() : null;
}

/** Whether the packages `webkit2gtk-driver` and `xvfb` are installed, with which WebKit can be tested. */
export const hasWebkit = () => ['WebKitWebDriver', 'Xvfb'].every(onPath);

/** The path of Chromium: that in the environment variable CHROMIUM, or one on the PATH. */
export function findChromium() {
  return process.env.CHROMIUM || onPath('chromium') || onPath('chromium-browser') || onPath('google-chrome');
}

/** Returns the path of Chromium. If there is none, tries to install it with the system's package manager. */
export function needChromium() {
  const found = findChromium();
  if (found) return found;
  const root = process.getuid?.() === 0;
  if (onPath('apt-get') && (root || onPath('sudo'))) {
    const [command, ...first] = root ? ['apt-get'] : ['sudo', 'apt-get'];
    const apt = (...args) =>
      run(command, [...first, '-qq', ...args], { stdio: ['inherit', 'ignore', 'inherit'] });
    console.log('Installing Chromium, which the browser tests need …');
    apt('update');
    apt('install', '-y', '--no-install-recommends', 'chromium');
    const installed = findChromium();
    if (installed) return installed;
  }
  endWith('Chromium is missing. Install it (on Debian: apt install chromium), or set CHROMIUM to its path.');
}
