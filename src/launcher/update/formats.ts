/**
 * Replaces %d, %s and %f by the values, in order. Placeholders without a value stay as they are. `TextLanguage.getText`
 * fills the game's texts in this way.
 */
export function formats(template: string, ...values: unknown[]): string {
  let next = 0;
  return template.replace(/%[dsf]/g, (slot) => (next < values.length ? String(values[next++]) : slot));
}
