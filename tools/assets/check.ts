import { bundleOf } from '../../assets/bundles';
import type { Listing } from './Listing';
import type { Source } from './Source';

export interface Listed {
  readonly source: Source;
  readonly listing: Listing;
}

/**
 * Finds problems between sources: a source in no bundle, an asset from two sources, or an asset that is needed but does
 * not exist. Assets that `failed` sources would have provided are not reported as missing.
 */
export function checkAll(listed: readonly Listed[], failed: readonly Source[] = []): string[] {
  const problems: string[] = [];
  const givers = new Map<string, Source>();
  for (const { source, listing } of listed) {
    if (bundleOf(source.folder) === null)
      problems.push(`${source.file}: it is in no bundle. Add its folder to assets/bundles.ts`);
    for (const [type, path] of listing.gives) {
      const other = givers.get(`${type} ${path}`);
      if (other) problems.push(`${source.file}: ${path} also comes from ${other.file}`);
      givers.set(`${type} ${path}`, source);
    }
  }
  for (const { source, listing } of listed)
    for (const [type, path] of listing.needs)
      if (!givers.has(`${type} ${path}`) && !failed.some((source) => mayGive(source, path)))
        problems.push(`${source.file}: it uses the ${type} ${path}, which no source makes`);
  return [...new Set(problems)];
}

const mayGive = ({ path }: Source, wanted: string) => `${wanted}/`.startsWith(`${path}/`);
