declare module 'subset-font' {
  /** The font with just the characters of `text`, and of a variable one just the weights asked for. */
  export default function subsetFont(
    font: Uint8Array,
    text: string,
    options: { targetFormat: 'woff2'; variationAxes?: Record<string, number | { min: number; max: number }> },
  ): Promise<Buffer>;
}
