/**
 * Fills %d, %s and %f with values in their order. Those without a value stay as they are. New texts have these slots:
 * `TextLanguage.getText` fills them.
 */
export function formats(template: string, ...values: unknown[]): string {
  let next = 0;
  return template.replace(/%[dsf]/g, (slot) => (next < values.length ? String(values[next++]) : slot));
}
