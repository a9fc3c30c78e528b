/** Removes one entry. Unlike `splice`, creates no list of removed entries. */
export function removeAt(list: unknown[], index: number): void {
  if (index >= list.length) return;
  for (let i = index + 1; i < list.length; i++) list[i - 1] = list[i];
  list.pop();
}
