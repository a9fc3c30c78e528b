import { dirname } from 'node:path';
import type { Insets } from '../../src/engine';
import type { BundleData, PageData, PictureData, SidesData } from '../../src/engine/bundles/BundleData';
import { assetsOf, pictureName } from './Listing';
import type { Made } from './Made';
import type { Output } from './Output';
import { drawPage, layOut, type Page, type Piece, type Placed } from './pages';
import type { Results } from './Results';
import type { Source } from './Source';

interface Part {
  readonly source: Source;
  readonly made: Made;
}

/** Writes a bundle and returns the names of its files. The first one is the bundle's document. */
export function writeBundle(
  root: string,
  sources: readonly Source[],
  results: Results,
  files: readonly string[],
  output: Output,
): string[] {
  const parts = sources.map((source) => ({ source, made: results.madeOf(source) }));
  const name = root.replace(/^assets\/(abdesigns\/)?/, '').replaceAll('/', '.');
  const definitions = new Map(parts.flatMap(({ made }) => Object.entries(made.definitions ?? {})));
  const pages = layOut(shared(parts.flatMap((part) => piecesOf(root, part))), definitions);
  const drawn = pages.map((page): PageData => {
    return [output.add(name, 'svg', drawPage(page, definitions)), page.width, page.height];
  });
  const data: BundleData = {
    assets: allAssets(root, parts),
    pictures: picturesOn(pages),
    pages: drawn,
    files,
  };
  return [output.add(name, 'json', JSON.stringify(data)), ...drawn.map(([file]) => file)];
}

const belowRoot = (root: string, path: string) => path.slice(root.length + 1);

function allAssets(root: string, parts: readonly Part[]): BundleData['assets'] {
  const assets: Record<string, Record<string, unknown>> = {};
  for (const { source, made } of parts)
    for (const [path, data] of assetsOf(source, made))
      (assets[source.asset![0]] ??= {})[belowRoot(root, path)] = data;
  return assets;
}

function piecesOf(root: string, { source, made }: Part): Piece[] {
  return Object.entries(made.pictures ?? {}).map(([name, picture]) => {
    const path = belowRoot(root, `${source.path}/${pictureName(name)}`);
    return { paths: [path], group: picture.apart ? dirname(path) : '', picture };
  });
}

/** Merges equal pictures with different names, so that they are drawn only once. */
function shared(pieces: readonly Piece[]): Piece[] {
  const found = new Map<string, Piece>();
  for (const piece of pieces) {
    const key = JSON.stringify([piece.group, piece.picture]);
    found.set(key, { ...piece, paths: [...(found.get(key)?.paths ?? []), ...piece.paths] });
  }
  return [...found.values()];
}

function picturesOn(pages: readonly Page[]): BundleData['pictures'] {
  return Object.fromEntries(
    pages.flatMap(({ pieces }, page) =>
      pieces.flatMap((piece) => piece.paths.map((path) => [path, pictureData(page, piece)] as const)),
    ),
  );
}

function pictureData(page: number, { x, y, picture }: Placed): PictureData {
  const { width, height, slice, air } = picture;
  const place = [page, x, y, width, height] as const;
  if (air) return [...place, slice ? sides(slice) : 0, sides(air)];
  return slice ? [...place, sides(slice)] : place;
}

const sides = ({ left, right, top, bottom }: Insets): SidesData => [left, right, top, bottom];
