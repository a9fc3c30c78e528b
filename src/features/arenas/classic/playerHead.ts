import { Button } from '../../../engine';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetRender } from '../../../items/AssetRender';
import { GameModel } from '../../../models/GameModel';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

/** Draws somebody's head into an item; a tap opens his card. */
export function showHead(item: AssetDefaultComp, intro: PlayerIntro | undefined): void {
  const { node } = item;
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  if (!intro) return;
  AssetRender.PlayerHead.render(item, intro);
  node.on('click', () => void GameModel.inst.MPInfo.reqPlayerLook(intro.playerId));
}
