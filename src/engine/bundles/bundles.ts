import type { Asset } from '../assets/Asset';
import { type AssetType, nameOf } from '../scene/registry';
import { AssetLoad, type Library } from './AssetLoad';
import type { AssetKey } from './assetMarks';
import { Bundle } from './Bundle';
import { type BundleData, type BundleIndex, INDEX_FILE } from './BundleData';
import { type Failed, logFailure, orNothing } from './failures';
import type { Files } from './Files';
import { readFile } from './readers';

/** One file of a code bundle: `() => import('./feature')`. */
export type CodeFile = () => Promise<unknown>;

interface Options {
  /** Called with the reason when the load returns null; without it the reason goes to the console. */
  failed?: Failed;
  /** Called after each file of a code bundle. */
  progress?: (done: number, total: number) => void;
}

const ALWAYS = 'assets/resources';
const EMPTY: BundleData = { assets: {}, pictures: {}, pages: [], files: [] };

/** All bundles by their folders. `load` and `loadFile` never reject, but return null when something is missing. */
class Bundles implements Library {
  private files: Files | null = null;
  private index: BundleIndex = {};
  private versions: Readonly<Record<string, string>> = {};
  private readonly loaded = new Map<string, Bundle>();
  private readonly loading = new Map<string, Promise<Bundle>>();
  private readonly assets = new Map<string, Promise<Asset>>();
  private readonly code = new Map<string, readonly CodeFile[]>();

  /** Must be called first: reads which bundles exist, and loads "assets/resources". Rejects when that fails. */
  async start(files: Files): Promise<void> {
    this.files = files;
    this.index = JSON.parse(await files.text(INDEX_FILE)) as BundleIndex;
    for (const bundle of this.loaded.values()) this.remove(bundle);
    this.loaded.delete(ALWAYS);
    // Loads that still run belong to the bundles from before.
    this.loading.clear();
    this.assets.clear();
    await this.need(ALWAYS);
  }

  /**
   * From now on, loads from another address everything that is not loaded yet; that server has its own index. Returns
   * false and changes nothing when the index cannot be read.
   */
  async setServer(address: string): Promise<boolean> {
    const { base } = this.source;
    this.source.base = address;
    try {
      this.index = JSON.parse(await this.source.text(INDEX_FILE)) as BundleIndex;
      return true;
    } catch (error) {
      logFailure(error as Error);
      if (base === undefined) delete this.source.base;
      else this.source.base = base;
      return false;
    }
  }

  /**
   * Sets versions by bundle root: a bundle with a new version is fetched again, even if the browser has cached it.
   */
  setVersions(versions: Readonly<Record<string, string>>): void {
    this.versions = versions;
  }

  /** Sets the files of a code bundle, which is then loaded like any other. */
  setCode(root: string, files: readonly CodeFile[]): void {
    this.code.set(root, files);
  }

  /** The bundle if it is loaded, else null. */
  get(root: string): Bundle | null {
    return this.loaded.get(root) ?? null;
  }

  /** Loads a bundle once, even for several callers. Code bundles are also found without "assets/" in front. */
  async load(root: string, { failed = logFailure, progress }: Options = {}): Promise<Bundle | null> {
    const full = this.code.has(`assets/${root}`) ? `assets/${root}` : root;
    return orNothing(this.need(full, progress), failed);
  }

  /** Frees all assets of a bundle and forgets the bundle, except "assets/resources". */
  remove(bundle: Bundle): void {
    bundle.releaseAll();
    if (bundle.root === ALWAYS || this.loaded.get(bundle.root) !== bundle) return;
    this.loaded.delete(bundle.root);
    bundle.destroy();
  }

  /** Makes an asset from any file: text, JSON, bytes, or an image as a frame. Each call makes a new one. */
  async loadFile<T extends Asset>(
    address: string,
    type: AssetType<T>,
    failed: Failed = logFailure,
  ): Promise<T | null> {
    return orNothing(readFile(nameOf(type), this.source, address) as Promise<T>, failed);
  }

  /** Only for the engine: finds a loaded asset by its full path. */
  readonly find = (type: string, path: string): Asset | null => {
    const root = this.rootOf(path);
    return this.loaded.get(root)?.loaded(type, path.slice(root.length + 1)) ?? null;
  };

  async locate(path: string): Promise<readonly [Bundle, string]> {
    const root = this.rootOf(path);
    return [await this.need(root), path.slice(root.length + 1)];
  }

  freeUnused([type, path]: AssetKey): void {
    const root = this.rootOf(path);
    this.loaded.get(root)?.freeUnused(type, path.slice(root.length + 1));
  }

  private get source(): Files {
    if (this.files === null) throw new Error('bundles.start() comes first');
    return this.files;
  }

  /** The nearest folder above a path that is a bundle; "" when there is none. */
  private rootOf(path: string): string {
    let folder = path;
    while (folder !== '' && !Object.hasOwn(this.index, folder))
      folder = folder.slice(0, Math.max(folder.lastIndexOf('/'), 0));
    return folder;
  }

  private need(root: string, progress?: Options['progress']): Promise<Bundle> {
    const loaded = this.loaded.get(root);
    if (loaded) return Promise.resolve(loaded);
    const loading =
      this.loading.get(root) ?? this.fetch(root, progress).finally(() => this.loading.delete(root));
    this.loading.set(root, loading);
    return loading;
  }

  private async fetch(root: string, progress?: Options['progress']): Promise<Bundle> {
    const address = Object.hasOwn(this.index, root) ? this.index[root] : undefined;
    if (address === undefined) throw new Error(`there is no bundle "${root}"`);
    const version = Object.hasOwn(this.versions, root) ? this.versions[root] : undefined;
    const query = version === undefined ? '' : `?v=${encodeURIComponent(version)}`;
    const data = address === '' ? EMPTY : (JSON.parse(await this.source.text(address + query)) as BundleData);
    await runCode(this.code.get(root) ?? [], progress);
    const bundle = new Bundle(root, data, this.source, this.loadAsset);
    this.loaded.set(root, bundle);
    return bundle;
  }

  /** Loads each asset only once, even for several callers. */
  private readonly loadAsset = (key: AssetKey): Promise<Asset> => {
    const id = key.join(' ');
    const loading =
      this.assets.get(id) ?? new AssetLoad(key, this).run().finally(() => this.assets.delete(id));
    this.assets.set(id, loading);
    return loading;
  };
}

async function runCode(files: readonly CodeFile[], progress?: Options['progress']): Promise<void> {
  for (const [i, load] of files.entries()) {
    await load();
    progress?.(i + 1, files.length);
  }
}

export const bundles = new Bundles();
