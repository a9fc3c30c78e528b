/** The base of the models that decide which red dots are lit. `GameRedModel` makes each once. */
export class BaseRedModel {
  /** Handlers run while it is true. */
  active = true;
  /** The game restarts: nothing reaches the model any more. */
  destroyed = false;

  onDestroy(): void {}

  /** Looks again at all its dots. */
  checkAllRed(): void {}
}
