import { Button } from '../../../engine';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetRender } from '../../../items/AssetRender';
import { GameModel } from '../../../models/GameModel';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

/** Nobody knows him yet: he has the head and the frame of all beginners. */
const UNKNOWN = { headId: 0, frameId: 0 };

/** Draws somebody's head into an item; a tap opens his card. */
export function showHead(item: AssetDefaultComp, intro: PlayerIntro | undefined): void {
  const { node } = item;
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  AssetRender.PlayerHead.render(item, intro ?? UNKNOWN);
  if (intro) node.on('click', () => void GameModel.inst.MPInfo.reqPlayerLook(intro.playerId));
}
