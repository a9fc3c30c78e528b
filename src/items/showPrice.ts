import type { Label } from '../engine';
import { AssetHelp } from './AssetHelper';
import { followBelongings } from './BelongingsComp';
import { writePrice } from './costLabels';

/** Shows a price, in red for as long as the player has less. */
export function showPrice(label: Label, cost: readonly number[]): void {
  const write = (): void =>
    writePrice(label, cost.at(-1) ?? 0, AssetHelp.getAssetHas(...cost) >= (cost.at(-1) ?? 0));
  write();
  const { text } = label;
  // Stops updating if the screen has written another text.
  followBelongings(label.node, () => label.text === text && write());
}
