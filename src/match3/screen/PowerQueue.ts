import type { UIXiaoMainView } from '../UIXiaoMainView';

/** Seconds that each value is seen. */
const PACE = 0.3;

/** The player's own power, as it grows with each unit that joins. */
export class PowerQueue {
  private readonly powers: number[] = [];

  constructor(private readonly view: UIXiaoMainView) {}

  add(power: number): void {
    this.powers.push(power);
    this.view.addTickEvent(this.next, this, PACE);
  }

  showNow(power: number): void {
    this.powers.length = 0;
    this.view.uiBattleNode?.updateBattleSelf(power, false);
  }

  /** Shows the last value that waits. */
  finish(isAnimated: boolean): void {
    this.view.clearTick(this.next, this);
    const last = this.powers.at(-1);
    this.powers.length = 0;
    if (last !== undefined) this.view.uiBattleNode?.updateBattleSelf(last, isAnimated);
  }

  private next(): void {
    // The first values may come before there is anything to show them.
    if (!this.view.uiBattleNode) return;
    const power = this.powers.shift();
    if (power === undefined) this.view.clearTick(this.next, this);
    else this.view.uiBattleNode.updateBattleSelf(power);
  }
}
