/**
 * The base of all feature models, which hold what the server told the client. `GameModel` creates each model once and
 * binds its `BindId` handlers. Constructors may only set fields, because `GameModel.inst` does not exist yet.
 */
export class BaseModel {
  /** Message handlers run only while this is true. */
  active = true;
  /** True after the end of the game: the model gets no more messages. */
  destroyed = false;

  /** Override this to stop timers and clear caches. */
  onDestroy(): void {}
}
