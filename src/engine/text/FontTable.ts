/** The widths of a font's characters, as tools/fonts reads them from its files. All shares are in thousandths. */
export interface FontTable {
  /** "400:390 500:560": how far a weight is on the way from the lightest to the heaviest; "" for one weight. */
  readonly weights: string;
  /** "20:224:248 3001-3003:1000": hexadecimal codes, then the width as a share of the font size, light and heavy. */
  readonly runs: string;
}
