/** Where a component stands in its life. Only the layer writes it, but for `atEnd`. */
export class Life {
  /** `onLoad` was called. */
  loaded = false;
  /** Between `onEnable` and `onDisable`. */
  running = false;
  /** `start` was called. */
  started = false;
  /** In the list of those called every frame. */
  listed = false;
  /** It or its node is being destroyed. */
  ending = false;
  valid = true;
  /** Called at the very end, also when the component never loaded. */
  atEnd: (() => void) | null = null;
  /** The fields that its prefab gave: what a copy takes over. */
  given: readonly string[] | null = null;
}
