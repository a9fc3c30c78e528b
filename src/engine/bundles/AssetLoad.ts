import type { Asset } from '../assets/Asset';
import type { FindAsset } from '../assets/Prefab';
import type { AssetKey } from './assetMarks';
import type { Bundle } from './Bundle';
import { logFailure } from './failures';
import type { Held, Origin } from './Origin';

/** All bundles, as a load needs them. */
export interface Library {
  /** Loads the bundle that contains a path, and returns it with the path below its root. Rejects when that fails. */
  locate(path: string): Promise<readonly [bundle: Bundle, path: string]>;
  /** Finds an asset that is already loaded. */
  readonly find: FindAsset;
  /** Frees an asset that has no holders. */
  freeUnused(key: AssetKey): void;
}

interface Member {
  readonly key: AssetKey;
  readonly bundle: Bundle;
  /** The path below the bundle's root. */
  readonly path: string;
  readonly origin: Origin;
  readonly held: Held[];
  asset: Asset | null;
}

const idOf = ([type, path]: AssetKey) => `${type} ${path}`;

/**
 * Loads one asset with everything that it needs, directly or indirectly. All of it is created together at the end, so
 * prefabs that need each other never wait for each other.
 */
export class AssetLoad {
  private readonly members = new Map<string, Member>();
  private readonly met = new Set<string>();
  /** Assets that were loaded before; they must not be freed while this load is running. */
  private readonly borrowed: Asset[] = [];
  private error: unknown = null;
  /** True when something could not be loaded now, but perhaps later. */
  private isTorn = false;

  constructor(
    private readonly key: AssetKey,
    private readonly library: Library,
  ) {}

  /** Rejects when the asset itself cannot be loaded. What it needs may be missing: then those fields are null. */
  async run(): Promise<Asset> {
    await this.gather();
    const members = [...this.members.values()];
    await Promise.all(members.map((member) => this.prepare(member)));
    for (const { key } of members) this.give(key);
    for (const member of members) if (member.asset) this.holdNeeds(member, member.asset);
    for (const { origin } of members) origin.done?.();
    for (const asset of this.borrowed) asset.endUse();
    this.members.clear();
    const asset = this.find(...this.key);
    if (asset === null) throw this.error ?? new Error(`${idOf(this.key)}: its bundle was removed`);
    return asset;
  }

  private readonly find = (type: string, path: string) => this.library.find(type as keyof Assets, path);

  private async gather(): Promise<void> {
    for (let round: readonly AssetKey[] = [this.key]; round.length > 0;) {
      const members = await Promise.all(round.map((key) => this.meet(key)));
      round = members.flatMap((member) => member?.origin.needs ?? []);
    }
  }

  /** Adds an asset to this load, unless it is already part of it or completely loaded. */
  private async meet(key: AssetKey): Promise<Member | null> {
    if (this.met.has(idOf(key))) return null;
    this.met.add(idOf(key));
    try {
      const [bundle, path] = await this.library.locate(key[1]);
      const loaded = bundle.loaded(key[0], path);
      if (loaded) {
        loaded.use();
        this.borrowed.push(loaded);
        if (loaded.whole) return null;
      }
      const origin = bundle.originOf(key[0], path);
      if (origin === null) return this.fail(key, new Error(`there is no ${idOf(key)}`));
      const member: Member = { key, bundle, path, origin, held: [], asset: loaded };
      this.members.set(idOf(key), member);
      return member;
    } catch (error) {
      this.isTorn = true;
      return this.fail(key, error);
    }
  }

  private async prepare({ key, origin }: Member): Promise<void> {
    try {
      await origin.prepare?.();
    } catch (error) {
      this.isTorn = true;
      this.members.delete(idOf(key));
      this.fail(key, error);
    }
  }

  /** Returns an asset. Creates it now if it belongs to this load, because some assets are created from others. */
  private give(key: AssetKey): Asset | null {
    const loaded = this.find(...key); // another load may have created it meanwhile
    const member = this.members.get(idOf(key));
    if (loaded || member === undefined || !member.bundle.valid) return loaded;
    try {
      member.asset = member.origin.make(
        (type, path) => this.give([type, path]),
        (what) => member.held.push(what),
      );
      member.bundle.add(key[0], member.path, member.asset, member.held);
    } catch (error) {
      this.members.delete(idOf(key));
      this.fail(key, error);
    }
    return member.asset;
  }

  private holdNeeds({ key, bundle, path, origin, held }: Member, asset: Asset): void {
    if (origin.needs.length === 0) return;
    for (const need of origin.needs) {
      const needed = this.find(...need);
      if (needed === null) continue;
      needed.use();
      held.push({
        letGo: () => {
          needed.endUse();
          this.library.freeUnused(need);
        },
      });
    }
    bundle.setHeld(key[0], path, asset, held);
    asset.whole = !this.isTorn;
  }

  private fail(key: AssetKey, error: unknown): null {
    if (key === this.key) this.error = error;
    else logFailure(error as Error);
    return null;
  }
}
