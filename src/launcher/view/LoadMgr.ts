import { type Asset, type AssetType, frames, nameOf } from '../../engine';
import { type Bundle, bundles } from '../../engine/bundles';
import { page } from '../page';

const RESOURCES = 'assets/resources';
/** The bundles without which nobody can enter the game */
const NEEDED = [RESOURCES, 'assets/abdesigns/ui/login', 'assets/abdesigns/protofiles'];
const ROOTS = [...NEEDED, 'assets/abdesigns/ui/announcement'];

interface Loaded {
  readonly type: AssetType<Asset>;
  readonly root: string;
  /** Number of loads that have not been released yet */
  users: number;
  asset: Asset | null;
  loading: Promise<Asset | null> | null;
}

/** The launch's own loader. It only knows the bundles that the launch needs, and counts the users of each asset. */
export class LoadMgr {
  private static instance: LoadMgr | null = null;

  static getInstance(): LoadMgr {
    return (LoadMgr.instance ??= new LoadMgr());
  }

  private readonly loaded = new Map<string, Loaded>();
  /** Files outside of the bundles, by their address. */
  private readonly files = new Map<string, Asset>();

  /** Resolves to null if the bundle or the asset cannot be loaded. Release each load with `unLoad`. */
  async onLoadAsset<T extends Asset>(path: string, type: AssetType<T>): Promise<T | null> {
    const root = rootOf(path);
    if (root === null) return null;
    let entry = this.loaded.get(path);
    if (entry === undefined) {
      entry = { type, root, users: 0, asset: null, loading: null };
      this.loaded.set(path, entry);
    }
    entry.users++;
    if (entry.asset?.valid) return entry.asset as T;
    entry.loading ??= this.load(path, entry);
    return entry.loading as Promise<T | null>;
  }

  /** Loads several assets at once; resolves to false if one of them cannot be loaded. */
  async onLoadAssets(
    list: readonly (readonly [path: string, type: AssetType<Asset>])[],
    onLoaded?: (path: string, type: AssetType<Asset>) => void,
  ): Promise<boolean> {
    const load = async ([path, type]: readonly [string, AssetType<Asset>]) => {
      const asset = await this.onLoadAsset(path, type);
      onLoaded?.(path, type);
      return asset !== null;
    };
    return (await Promise.all(list.map(load))).every(Boolean);
  }

  /** Loads a file outside of the bundles. */
  async onLoadAssetToRemote<T extends Asset>(address: string, type: AssetType<T>): Promise<T | null> {
    const known = this.files.get(address) as T | undefined;
    if (known?.valid) return known;
    const asset = await bundles.loadFile(address, type);
    if (asset !== null && LoadMgr.instance === this) this.files.set(address, asset);
    return asset;
  }

  /** The asset that is loaded for a path or address; null if there is none */
  get(path: string): Asset | null {
    return this.loaded.get(path)?.asset ?? this.files.get(path) ?? null;
  }

  /** Releases one load. The last one also releases the asset, unless something else holds it. */
  unLoad(path: string): void {
    const entry = this.loaded.get(path);
    if (entry === undefined) return;
    entry.users--;
    if (entry.users > 0) return;
    // An asset that is still loading is released when it arrives.
    if (entry.loading === null) this.drop(path, entry);
  }

  /** Releases one load of every asset. */
  unLoadAll(): void {
    for (const path of [...this.loaded.keys()]) this.unLoad(path);
    frames.afterUpdate(() => {
      for (const bundle of openBundles()) bundle.releaseUnused();
    });
  }

  destroy(): void {
    if (LoadMgr.instance === this) LoadMgr.instance = null;
    for (const { asset } of this.loaded.values()) asset?.letGo();
    this.loaded.clear();
    this.files.clear();
    for (const bundle of openBundles()) {
      if (bundle.root === RESOURCES) bundle.releaseUnused();
      else bundles.remove(bundle);
    }
  }

  private async load(path: string, entry: Loaded): Promise<Asset | null> {
    const { root, type } = entry;
    const bundle = await bundles.load(root);
    if (bundle === null && NEEDED.includes(root)) page.tellStopped?.('files');
    const asset = (await bundle?.load(path.slice(root.length + 1), type)) ?? null;
    entry.loading = null;
    // After a restart, this loader no longer keeps the asset.
    if (this.loaded.get(path) !== entry) return asset;
    if (asset !== null) {
      asset.hold();
      entry.asset = asset;
    }
    if (entry.users <= 0) this.drop(path, entry);
    return asset;
  }

  private drop(path: string, { root, type, asset }: Loaded): void {
    this.loaded.delete(path);
    asset?.letGo();
    bundles.get(root)?.freeUnused(nameOf(type), path.slice(root.length + 1));
  }
}

/** The bundle that contains a path; null for bundles that the launch does not know */
function rootOf(path: string): string | null {
  return ROOTS.find((root) => path === root || path.startsWith(`${root}/`)) ?? null;
}

function openBundles(): Bundle[] {
  return ROOTS.map((root) => bundles.get(root)).filter((bundle) => bundle !== null);
}
