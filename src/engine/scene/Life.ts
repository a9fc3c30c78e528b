/** The state of a component's life. Only the engine writes it, except `atEnd`. */
export class Life {
  /** True after `onLoad` was called. */
  loaded = false;
  /** True between `onEnable` and `onDisable`. */
  running = false;
  /** True after `start` was called. */
  started = false;
  /** True while the component is in the list of those called every frame. */
  listed = false;
  /** True once the component or its node is being destroyed. */
  ending = false;
  valid = true;
  /** Called at the very end, also when the component never loaded. */
  atEnd: (() => void) | null = null;
  /** The names of the fields that the prefab set; a copy takes them over. */
  given: readonly string[] | null = null;
}
