import { type Drawing, drawBands } from './Drawing';
import type { LoadedImage } from './Files';
import { type KeptPicture, SIZE, STORE } from './KeptPicture';

/** So many milliseconds after the last drawing nobody waits for one any more. */
const CALM = 1500;
/** A store that does not answer for so long must not keep the game from starting. */
const PATIENCE = 3000;
/** No picture takes so long to be packed. */
const LONGEST = 60_000;

/**
 * Pictures of drawings that were shown before, in the browser's own store. To read a drawing, the browser builds a document,
 * and a slow phone stands still meanwhile; a kept picture is unpacked beside the page. Where there is no store, or no room
 * in it, all is drawn each time.
 */
export class KeptPictures {
  private readonly store = openStore();
  /** What is there: who is new must not wait for each answer of the store. */
  private readonly names = this.store.then(namesIn).catch(() => new Set<string>());
  private readonly waiting: (readonly [name: string, drawing: Drawing])[] = [];
  private timer = 0;
  private isKeeping = false;
  private isFull = false;

  /** The picture of this name, a full address. Nothing when it must be drawn. */
  async find(name: string): Promise<LoadedImage | null> {
    if (!(await this.names).has(name)) return null;
    try {
      const found = (await (await this.store)!.match(name))!;
      const [width, height] = found.headers.get(SIZE)!.split(' ').map(Number) as [number, number];
      // The very colours that were drawn, whatever the screen can show.
      const source = await createImageBitmap(await found.blob(), { colorSpaceConversion: 'none' });
      return { source, width, height };
    } catch {
      return null; // the browser or the player has made room
    }
  }

  /** Keeps it for the next time, once nothing else is being drawn. */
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

/** False when there is no room for it. */
async function handOver(keeper: Worker, name: string, drawing: Drawing): Promise<boolean> {
  // Drawn again, beside the page: the game may have closed the first one, and to copy that takes the page longer.
  const bands = await drawBands(drawing);
  const { width, height } = drawing;
  return new Promise((resolve) => {
    keeper.onmessage = ({ data: isKept }: MessageEvent<boolean>) => resolve(isKept);
    keeper.onerror = () => resolve(false);
    // A browser that is short of memory may end it without a word.
    setTimeout(resolve, LONGEST, false);
    const picture: KeptPicture = { name, bands, width, height };
    keeper.postMessage(picture, bands);
  });
}

/** Browsers have one only for pages that came safely, and some players forbid it. */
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
