// A worker that packs pictures and stores them, because that takes longer than a frame.
import { type KeptPicture, SIZE, STORE } from './KeptPicture';

/** The most pictures that are kept, about 120 MB. Beyond that the oldest are deleted. */
const MOST = 500;

async function keep({ name, bands, width, height }: KeptPicture): Promise<void> {
  const canvas = new OffscreenCanvas(
    bands[0].width,
    bands.reduce((sum, band) => sum + band.height, 0),
  );
  const brush = canvas.getContext('2d')!;
  for (const band of bands) {
    brush.drawImage(band, 0, 0);
    brush.translate(0, band.height);
    band.close();
  }
  // PNG, to keep the exact colours.
  const packed = await canvas.convertToBlob({ type: 'image/png' });
  const store = await caches.open(STORE);
  await dropOldest(store, MOST - 1);
  try {
    await store.put(name, new Response(packed, { headers: { [SIZE]: `${width} ${height}` } }));
  } catch (error) {
    // The browser gives less room than expected.
    await dropOldest(store, (await store.keys()).length >> 1);
    throw error;
  }
}

async function dropOldest(store: Cache, left: number): Promise<void> {
  const names = await store.keys();
  for (const name of names.slice(0, Math.max(0, names.length - left))) await store.delete(name);
}

addEventListener('message', ({ data }: MessageEvent<KeptPicture>) => {
  const answer = (isKept: boolean): void => postMessage(isKept);
  keep(data).then(
    () => answer(true),
    () => answer(false),
  );
});
