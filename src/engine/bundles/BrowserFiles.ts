import type { Files, LoadedImage } from './Files';

const TIMEOUT = 30_000;
const SIZE = /width="([\d.]+)" height="([\d.]+)"/;

/** Built files from the page's server, and images from anywhere. */
export class BrowserFiles implements Files {
  constructor(
    /** The address of the folder of all built files. */
    public base: string = document.baseURI,
    /** How many pixels a unit of a drawing gets. */
    private readonly pixels: () => number = () => Math.min(devicePixelRatio, 2),
  ) {}

  async text(address: string): Promise<string> {
    return (await this.#fetch(address)).text();
  }

  async bytes(address: string): Promise<Uint8Array> {
    return new Uint8Array(await (await this.#fetch(address)).arrayBuffer());
  }

  async image(address: string): Promise<LoadedImage> {
    if (/\.svg(\?|$)/.test(address)) return this.#draw(await this.text(address));
    const source = await createImageBitmap(await (await this.#fetch(address)).blob());
    return { source, width: source.width, height: source.height };
  }

  /** Draws at the size in pixels that the screen needs: a drawing stays sharp. */
  async #draw(svg: string): Promise<LoadedImage> {
    const [, width, height] = (SIZE.exec(svg) ?? []).map(Number) as [number, number, number];
    const scale = this.pixels();
    const sized = svg.replace(
      SIZE,
      `width="${Math.ceil(width * scale)}" height="${Math.ceil(height * scale)}"`,
    );
    const address = URL.createObjectURL(new Blob([sized], { type: 'image/svg+xml' }));
    try {
      return { source: await createImageBitmap(await loadImage(address)), width, height };
    } finally {
      URL.revokeObjectURL(address);
    }
  }

  /** Once more after a failure: phones lose a request now and then. */
  async #fetch(address: string): Promise<Response> {
    const url = new URL(address, this.base);
    const ask = () => fetch(url, { signal: AbortSignal.timeout(TIMEOUT) });
    const response = await ask().catch(ask);
    if (!response.ok) throw new Error(`${url.href}: ${response.status}`);
    return response;
  }
}

function loadImage(address: string): Promise<HTMLImageElement> {
  return new Promise((done, fail) => {
    const image = new Image();
    image.onload = () => done(image);
    image.onerror = () => fail(new Error('the browser cannot read this drawing'));
    image.src = address;
  });
}
