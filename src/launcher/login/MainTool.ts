const UNITS = ['kb', 'm', 'G'] as const;

export class MainTool {
  /** Converts a number of bytes to a readable text. */
  static byteConvertStr(bytes: unknown, decimals = 2): string {
    if (typeof bytes !== 'number' || Number.isNaN(bytes)) return '0';
    if (bytes < 1024) return `${bytes.toFixed(decimals)}b`;
    let value = bytes / 1024;
    let unit = 0;
    while (value >= 1024 && unit < UNITS.length - 1) {
      value /= 1024;
      unit++;
    }
    return value.toFixed(decimals) + UNITS[unit];
  }
}
