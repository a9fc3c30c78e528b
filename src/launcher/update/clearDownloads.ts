import { Agent } from '../agent/Agent';

/** Deletes the game files that the browser has stored, and restarts the game. */
export async function clearDownloads(): Promise<void> {
  if (typeof caches !== 'undefined') for (const name of await caches.keys()) await caches.delete(name);
  Agent.reStartGameProcess();
}
