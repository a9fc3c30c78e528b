import type { Insets } from '../../src/engine';
import type { BundleData, PageData, PictureData, SidesData } from '../../src/engine/bundles/BundleData';
import { pictureName } from './Listing';
import type { Made } from './Made';
import type { Output } from './Output';
import { drawPage, layOut, type Page, type Piece, type Placed } from './pages';
import type { Results } from './Results';
import type { Source } from './Source';

interface Part {
  readonly source: Source;
  readonly made: Made;
}

/** The files of one bundle; the first is its document. */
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
  const pages = layOut(shared(parts.flatMap((part) => piecesOf(root, part))));
  const drawn = pages.map((page): PageData => {
    return [output.add(name, 'svg', drawPage(page, definitions)), page.width, page.height];
  });
  const data: BundleData = {
    assets: assetsOf(root, parts),
    pictures: picturesOn(pages),
    pages: drawn,
    files,
  };
  return [output.add(name, 'json', JSON.stringify(data)), ...drawn.map(([file]) => file)];
}

const belowRoot = (root: string, path: string) => path.slice(root.length + 1);

function assetsOf(root: string, parts: readonly Part[]): BundleData['assets'] {
  const assets: Record<string, Record<string, unknown>> = {};
  for (const { source, made } of parts)
    if (source.asset) (assets[source.asset[0]] ??= {})[belowRoot(root, source.path)] = made.data;
  return assets;
}

function piecesOf(root: string, { source, made }: Part): Piece[] {
  const folder = source.asset ? source.path : source.folder;
  return Object.entries(made.pictures ?? {}).map(([name, picture]) => ({
    paths: [belowRoot(root, `${folder}/${pictureName(name)}`)],
    group: picture.apart ? folder : '',
    picture,
  }));
}

/** Equal pictures with different names are drawn once. */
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
