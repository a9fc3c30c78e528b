import type { Label } from '../../../engine';
import type { Entity } from '../../../framework/ecs/Entity';
import { secondToHMS } from '../../../framework/common/timeTexts';
import { genAssetInfo } from '../../../items/AssetHelper';
import { GameModel } from '../../../models/GameModel';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

interface TicketView {
  itemNum: Label;
  itemIcon: SpriteLoader;
  countdown: Label;
}

/** Shows the number of tickets. */
export function showTickets(owner: Entity, { itemNum, itemIcon }: TicketView): void {
  const { MAbyss } = GameModel.inst;
  void itemIcon.url(owner, genAssetInfo(...MAbyss.getBattleCostItem()).iconUrl);
  itemNum.text = String(MAbyss.getTicketCount());
}

/** Shows the time until the next ticket. */
export function showTicketTime({ countdown }: TicketView): void {
  const left = GameModel.inst.MAbyss.getRecoverCountDown();
  countdown.node.active = left > 0;
  if (left > 0) countdown.text = secondToHMS(left);
}
