/** Counts one view less. Views that are still shown when a new fight resets the counters are not counted. */
export function countDown<K extends string>(views: Record<K, number>, counter: K): void {
  views[counter] = Math.max(views[counter] - 1, 0);
}
