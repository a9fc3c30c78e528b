import { mkdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A server that runs touches its lock so often, in milliseconds. */
const PULSE = 2000;
/** One that has not for so long has ended without a word. */
const SILENCE = 5 * PULSE;

/** Keeps other servers off a folder until this process ends or calls what this gives. Throws when one is there. */
export function lockFolder(folder: string): () => void {
  const file = join(folder, 'lock');
  mkdirSync(folder, { recursive: true });
  const holder = holderOf(file);
  if (holder !== null)
    throw new Error(
      `Another server (process ${holder}) keeps its players in ${folder}: end it, or set DATA.`,
    );
  rmSync(file, { force: true });
  // Fails when somebody else was faster.
  writeFileSync(file, String(process.pid), { flag: 'wx' });
  const pulse = setInterval(() => touch(file), PULSE).unref();
  const unlock = (): void => {
    clearInterval(pulse);
    process.off('exit', unlock);
    rmSync(file, { force: true });
  };
  process.on('exit', unlock);
  return unlock;
}

/** The running process that holds the lock. Its number alone proves nothing: another process may have got it. */
function holderOf(file: string): number | null {
  const age = Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0);
  if (Math.abs(age) > SILENCE) return null;
  const id = Number(readFileSync(file, 'utf8'));
  return isRunning(id) ? id : null;
}

function isRunning(id: number): boolean {
  try {
    process.kill(id, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

function touch(file: string): void {
  const now = new Date();
  try {
    utimesSync(file, now, now);
  } catch {
    // Somebody has removed the folder: the next write makes it anew.
  }
}
