import { Agent } from '../agent/Agent';

/** Forgets what the browser keeps of the game's files, and starts the game anew. */
export async function clearDownloads(): Promise<void> {
  if (typeof caches !== 'undefined') for (const name of await caches.keys()) await caches.delete(name);
  Agent.reStartGameProcess();
}
