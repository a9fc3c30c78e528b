import { Button } from '../../../engine';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetRender } from '../../../items/AssetRender';
import { GameModel } from '../../../models/GameModel';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

/** Head and frame of all new players, shown while a player has not loaded. */
const UNKNOWN = { headId: 0, frameId: 0 };

/** Draws a player's head into an item; a tap opens his details. */
export function showHead(item: AssetDefaultComp, intro: PlayerIntro | undefined): void {
  const { node } = item;
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  AssetRender.PlayerHead.render(item, intro ?? UNKNOWN);
  if (intro) node.on('click', () => void GameModel.inst.MPInfo.reqPlayerLook(intro.playerId));
}
