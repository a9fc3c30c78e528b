import { Texture } from '../assets/Texture';
import type { PageData } from './BundleData';
import type { Files } from './Files';

/** A page of pictures. It stays loaded as long as one of its frames does. */
export class Page {
  private loading: Promise<Texture> | null = null;
  private texture: Texture | null = null;
  private users = 0;

  constructor(
    readonly data: PageData,
    private readonly files: Files,
  ) {}

  /** Draws the page once, even for several callers. Rejects when that fails. */
  load(): Promise<Texture> {
    this.loading ??= this.draw().catch((error: unknown) => {
      this.loading = null; // the next call tries again
      throw error;
    });
    return this.loading;
  }

  hold(): void {
    this.users++;
  }

  letGo(): void {
    if (--this.users > 0) return;
    this.texture?.destroy();
    this.texture = null;
    this.loading = null;
  }

  private async draw(): Promise<Texture> {
    const [address, width, height] = this.data;
    const { source } = await this.files.image(address);
    const texture = new Texture(source, width, height);
    this.texture = texture;
    await Texture.upload(texture);
    return texture;
  }
}
