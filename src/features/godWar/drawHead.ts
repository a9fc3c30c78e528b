import { Button } from '../../engine';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { AssetClickTip } from '../../items/AssetClickTip';
import { AssetRender } from '../../items/AssetRender';
import type { PlayerIntro } from '../player/ModelPlayerInfo';
import type { PlayerLookParm } from '../player/PlayerLookParm';

/** Draws the head of a player in a god war; a tap opens the player's card with the heroes of the war's team. */
export function drawHead(
  item: AssetDefaultComp,
  intro: PlayerIntro,
  look: PlayerLookParm,
  withName = false,
): void {
  const { render, renderWithName } = AssetRender.PlayerHead;
  if (withName) renderWithName(item, intro);
  else render(item, intro);
  const { node } = item;
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  node.on('click', () => AssetClickTip.PlayerHead.onClickTip(intro.playerId, look));
}
