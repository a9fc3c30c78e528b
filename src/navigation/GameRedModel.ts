import { BindIder } from '../framework/ecs/BindIder';
import type { Message } from '../framework/ecs/Message';
import { Singleton } from '../framework/ecs/Singleton';

/** The red dots' own models: none so far. */
export class GameRedModel extends Singleton<GameRedModel>() {
  private readonly binder = new BindIder();

  dispatch(msgId: number, message: Message): void {
    this.binder.dispatch(msgId, message);
  }

  reCheckAllOpen(): void {}

  async checkAllOpen(): Promise<void> {}

  /** Looks again at every dot. */
  checkAllRed(): void {}
}
