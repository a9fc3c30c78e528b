import { type Drawing, drawBands } from './Drawing';
import type { LoadedImage } from './Files';
import { type KeptPicture, SIZE, STORE } from './KeptPicture';

/** Milliseconds without a new drawing after which pictures are stored: by then no screen is waiting for one. */
const CALM = 1500;
/** Milliseconds after which the store counts as missing, so that it cannot keep the game from starting. */
const PATIENCE = 3000;
/** Milliseconds after which storing a picture counts as failed. */
const LONGEST = 60_000;

/**
 * Keeps pictures of drawings in the browser's store. Reading a drawing blocks a slow phone, while a kept picture is
 * unpacked in the background. Without a store, or without room in it, everything is drawn each time.
 */
export class KeptPictures {
  private readonly store = openStore();
  /** The names of all kept pictures: without this list, a new player would wait for the store before each drawing. */
  private readonly names = this.store.then(namesIn).catch(() => new Set<string>());
  private readonly waiting: (readonly [name: string, drawing: Drawing])[] = [];
  private timer = 0;
  private isKeeping = false;
  private isFull = false;

  /** The kept picture with this name, which is a full address; null when it must be drawn. */
  async find(name: string): Promise<LoadedImage | null> {
    if (!(await this.names).has(name)) return null;
    try {
      const found = (await (await this.store)!.match(name))!;
      const [width, height] = found.headers.get(SIZE)!.split(' ').map(Number) as [number, number];
      // Keeps the colours exactly as they were drawn, whatever the screen can show.
      const source = await createImageBitmap(await found.blob(), { colorSpaceConversion: 'none' });
      return { source, width, height };
    } catch {
      return null; // the browser or the player has emptied the store
    }
  }

  /** Keeps a picture for the next run, as soon as nothing else is being drawn. */
  async keep(name: string, drawing: Drawing): Promise<void> {
    if ((await this.store) === null || this.isFull) return;
    this.waiting.push([name, drawing]);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => void this.keepAll(), CALM);
  }

  private async keepAll(): Promise<void> {
    if (this.isKeeping) return;
    this.isKeeping = true;
    const keeper = new Worker(new URL('./keepPictures.ts', import.meta.url), { type: 'module' });
    while (this.waiting.length > 0 && !this.isFull) {
      const [name, drawing] = this.waiting.shift()!;
      this.isFull = !(await handOver(keeper, name, drawing).catch(() => false));
      if (!this.isFull) (await this.names).add(name);
    }
    keeper.terminate();
    this.waiting.length = 0;
    this.isKeeping = false;
  }
}

/** Sends a picture to the worker that stores it; false when there is no room. */
async function handOver(keeper: Worker, name: string, drawing: Drawing): Promise<boolean> {
  // Drawn again: the game may have closed the first result, and copying that one would block the page for longer.
  const bands = await drawBands(drawing);
  const { width, height } = drawing;
  return new Promise((resolve) => {
    keeper.onmessage = ({ data: isKept }: MessageEvent<boolean>) => resolve(isKept);
    keeper.onerror = () => resolve(false);
    // A browser that is short of memory may end the worker without an event.
    setTimeout(resolve, LONGEST, false);
    const picture: KeptPicture = { name, bands, width, height };
    keeper.postMessage(picture, bands);
  });
}

/** Opens the store, or returns null: browsers have it only for secure pages, and some players forbid it. */
async function openStore(): Promise<Cache | null> {
  const tooLate = new Promise<null>((resolve) => setTimeout(resolve, PATIENCE, null));
  try {
    return await Promise.race([caches.open(STORE), tooLate]);
  } catch {
    return null;
  }
}

async function namesIn(store: Cache | null): Promise<Set<string>> {
  return new Set((await store?.keys())?.map(({ url }) => url));
}
