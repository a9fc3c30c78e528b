/** 12345 as "12.3k": cut, never rounded up, so that nobody sees more than they have. */
export function convertCount(count: number, decimals = 1): string {
  if (count >= 1e9) return `${numToFixedByStr(count, 9, decimals)}b`;
  if (count >= 1e6) return `${numToFixedByStr(count, 6, decimals)}m`;
  if (count >= 1e4) return `${numToFixedByStr(count, 3, decimals)}k`;
  return String(count);
}

/** 1234567 as "1.235m": four digits from a million on. */
export function convertPower(power: number): string {
  if (power >= 1e12) return `${numToFiexdLen(power, 12)}t`;
  if (power >= 1e9) return `${numToFiexdLen(power, 9)}b`;
  if (power >= 1e6) return `${numToFiexdLen(power, 6)}m`;
  return String(power);
}

/** `value` / 10^`power`, rounded to `digits` digits in total; -1 rounds to a whole number. */
export function numToFiexdLen(value: number, power: number, digits = 4): string {
  const whole = String(Math.floor(value / 10 ** power)).length;
  const decimals = digits < 0 ? 0 : Math.max(digits - whole, 0);
  // Rounds a whole number, because halves are exact there.
  const rounded = Math.round(value / 10 ** (power - decimals));
  return (rounded / 10 ** decimals).toFixed(decimals);
}

/** `value` / 10^`power`, cut off after this many decimals. */
export function numToFixedByStr(value: number, power: number, decimals: number): number {
  const quotient = value / 10 ** power;
  const digits = String(quotient);
  const point = digits.indexOf('.');
  return point < 0 ? quotient : Number(digits.slice(0, point + 1 + decimals));
}
