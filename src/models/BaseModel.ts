/**
 * The base of all feature models: what the server told the client, by feature. `GameModel` makes each once and binds
 * its `BindId` handlers. A constructor only sets fields: there is no `GameModel.inst` yet.
 */
export class BaseModel {
  /** Handlers run while it is true. */
  active = true;
  /** The game restarts: nothing reaches the model any more. */
  destroyed = false;

  /** Override it to drop timers and caches. */
  onDestroy(): void {}
}
