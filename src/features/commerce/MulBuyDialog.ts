import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { secondsNow } from '../../models/serverClock';
import type { MulBuyBase } from './MulBuyBase';
import type { MulBuyParam } from './MulBuyParam';

/** A dialog that closes when the sale ends. */
export abstract class MulBuyDialog<V extends MulBuyBase, P extends MulBuyParam> extends Entity<V, P> {
  override onEnable(): void {
    Tick.schedule(this, this.tick, 1);
  }

  private readonly tick = (): void => {
    if (secondsNow() >= (this.param.endTime || Infinity)) this.dispose();
  };
}
