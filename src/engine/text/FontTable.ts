/** The widths of a font's characters, as tools/fonts reads them from its files. All shares are in thousandths. */
export interface FontTable {
  /**
   * "400:390 500:560": each weight with its position between the lightest and the heaviest; "" for a single weight.
   */
  readonly weights: string;
  /** "20:224:248 3001-3003:1000": hexadecimal codes, then the width as a share of the font size, light and heavy. */
  readonly runs: string;
}
