declare module 'subset-font' {
  /** Returns the font with only the characters of `text`; for a variable font, only with the given weights. */
  export default function subsetFont(
    font: Uint8Array,
    text: string,
    options: { targetFormat: 'woff2'; variationAxes?: Record<string, number | { min: number; max: number }> },
  ): Promise<Buffer>;
}
