/**
 * A drawing as the browser has read it, with its size in its own units. To read one, the browser builds a document, and a
 * slow phone stands still meanwhile: so one with many shapes is several documents, from top to bottom.
 */
export interface Drawing {
  readonly bands: readonly HTMLImageElement[];
  readonly width: number;
  readonly height: number;
}

/** Each begins so; nothing within them does. */
const DOCUMENT = /(?=<svg xmlns=)/;
const END = '</svg>';

/** The documents of a drawing. */
export function documentsOf(svg: string): string[] {
  const [first, ...bands] = svg.split(DOCUMENT);
  return bands.length === 0 ? [first!] : svg.slice(first!.length, -END.length).split(DOCUMENT);
}

/** One after the other: each holds up the page a little. */
export async function drawBands({ bands }: Drawing): Promise<ImageBitmap[]> {
  const drawn: ImageBitmap[] = [];
  for (const band of bands) drawn.push(await createImageBitmap(band));
  return drawn;
}
