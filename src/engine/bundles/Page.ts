import { Texture } from '../assets/Texture';
import type { PageData } from './BundleData';
import type { Files } from './Files';

/** A page of pictures. It is there as long as one of its frames is. */
export class Page {
  private loading: Promise<Texture> | null = null;
  private texture: Texture | null = null;
  private users = 0;

  constructor(
    readonly data: PageData,
    private readonly files: Files,
  ) {}

  /** Drawn once, however many ask. Rejects when it cannot be. */
  load(): Promise<Texture> {
    this.loading ??= this.draw().catch((error: unknown) => {
      this.loading = null; // the next one to ask tries again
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
