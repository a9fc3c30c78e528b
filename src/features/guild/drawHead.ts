import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { AssetRender } from '../../items/AssetRender';
import type { Rec } from '../../net/schema/fields';

/** Draws a player's head; without an intro, the default picture. */
export function drawHead(item: AssetDefaultComp, intro: Rec<'PlayerIntro'> | undefined): void {
  const { headId = 0, frameId = 0, frameGetNum, level } = intro ?? {};
  AssetRender.PlayerHead.render(item, { headId, frameId, frameGetNum, level });
}
