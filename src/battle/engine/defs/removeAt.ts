/** Takes one entry out; unlike `splice` without a list of what it took. */
export function removeAt(list: unknown[], index: number): void {
  if (index >= list.length) return;
  for (let i = index + 1; i < list.length; i++) list[i - 1] = list[i];
  list.pop();
}
