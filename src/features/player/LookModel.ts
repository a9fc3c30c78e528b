import { secondsNow } from '../../models/serverClock';
import { SyncModel, type SyncRecord } from '../../models/sync/SyncModel';
import { light } from '../../navigation/light';

/** A picture or a frame that the player owns. */
interface Look extends SyncRecord {
  /** 1 until the player has looked at it. */
  red: number;
  /** Server time in seconds when it expires, 0 for never. */
  tsp: number;
}

const hasEnded = ({ tsp }: Look): boolean => tsp !== 0 && tsp <= secondsNow();

/**
 * Pictures or frames that the player owns, permanently or for a time. New ones have a red dot until the player
 * looks at them.
 */
export abstract class LookModel<R extends Look> extends SyncModel<R> {
  /** The key of the red dots in `Red.keys`. */
  protected abstract readonly redKey: number;
  protected abstract sendSeen(id: number): void;

  override deleteData(id: number | string): void {
    super.deleteData(id);
    this.showRed(id, false);
  }

  /** Tells the server that the player has looked at a new item. */
  sendClickRed(id: number): void {
    if (this.records[id]?.red === 1) this.sendSeen(id);
  }

  clearAllClickReds(): void {
    for (const id of Object.keys(this.records)) this.sendClickRed(Number(id));
  }

  /**
   * -1 when the player does not own the item, 0 when it never expires, otherwise the server time in seconds
   * when it expires.
   */
  isHas(id: number): number {
    const look = this.records[id];
    return !look || hasEnded(look) ? -1 : look.tsp;
  }

  protected override put(id: number | string, look: R): void {
    this.store(id, look, look.red === 1 && !hasEnded(look));
  }

  protected store(id: number | string, look: R, isRed = look.red === 1): void {
    super.put(id, look);
    this.showRed(id, isRed);
  }

  protected showRed(id: number | string, isOn: boolean): void {
    light(this.redKey, isOn, [id]);
  }
}
