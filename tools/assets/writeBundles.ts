import { bundleOf, bundleRoots } from '../../assets/bundles';
import { type BundleIndex, INDEX_FILE } from '../../src/engine/bundles/BundleData';
import type { Output } from './Output';
import type { Results } from './Results';
import type { Source } from './Source';
import { hash } from './Stamps';
import { writeBundle } from './writeBundle';

/** Files that a bundle contains unchanged, by the bundle's root folder. */
export type LooseFiles = ReadonlyMap<string, readonly string[]>;

/** A hash of everything from which a bundle was made, and the bundle's files, the document first. */
interface Written {
  readonly stamp: string;
  readonly files: readonly string[];
}

/** Writes all bundles that have changed, and the index of all bundles. */
export function writeBundles(
  sources: readonly Source[],
  results: Results,
  loose: LooseFiles,
  output: Output,
): void {
  const memory = `${output.cache}/bundles.json`;
  const before = JSON.parse(output.read(memory) ?? '{}') as Record<string, Written>;
  const written: Record<string, Written> = {};
  for (const [root, own] of byBundle(sources)) {
    const files = loose.get(root)!;
    if (own.length + files.length === 0) continue;
    const stamps = own.map((source) => `${source.file} ${results.stampOf(source)}`);
    const stamp = hash([...stamps, ...files].join());
    const old = before[root];
    const isThere = old?.stamp === stamp && old.files.every((file) => output.has(file));
    written[root] = isThere ? old : { stamp, files: writeBundle(root, own, results, files, output) };
  }
  output.write(INDEX_FILE, JSON.stringify(indexOf(written)));
  output.write(memory, JSON.stringify(written));
  output.keepOnly(new Set([INDEX_FILE, ...Object.values(written).flatMap(({ files }) => files)]));
}

function byBundle(sources: readonly Source[]): Map<string, Source[]> {
  const groups = new Map<string, Source[]>(bundleRoots.map((root) => [root, []]));
  for (const source of sources) groups.get(bundleOf(source.folder) ?? '')?.push(source);
  return groups;
}

const indexOf = (written: Readonly<Record<string, Written>>): BundleIndex =>
  Object.fromEntries(bundleRoots.map((root) => [root, written[root]?.files[0] ?? '']));
