/** The base class of the models that control the red dots. `GameRedModel` creates each of them once. */
export class BaseRedModel {
  /** Message handlers only run while this is true. */
  active = true;
  /** True after a restart of the game: no message reaches the model any more. */
  destroyed = false;

  onDestroy(): void {}

  /** Updates all red dots of the model. */
  checkAllRed(): void {}
}
