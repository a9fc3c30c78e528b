import { Strings } from '../../framework/common/Strings';
import { format } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Entity } from '../../framework/ecs/Entity';
import { DuelPlay } from '../../battle/DuelPlay';
import type { Rec } from '../../net/schema/fields';
import type { CompLoader } from '../../ui/composite/CompLoader';
import { UtilUI } from '../../ui/composite/UtilUI';

/** Fills a row with a battle of the war: the opponent, the result, and a button for the replay. */
export async function drawBattle(
  row: CompLoader,
  { baturl, playerId, tsp, isWin, power }: Rec<'TerritoryBattle'>,
  owner: Entity,
  isNewest: () => boolean,
): Promise<void> {
  const word = isWin ? 'zszz_word_win' : 'zszz_word_lose';
  row.setSprite('Node/spri_result', format(PathDefine.taoTerritoryIcon, word), owner);
  row.setShowOffLineStr('lbl_time', tsp);
  row.updatePower('power/lbl', power);
  row.bindNodeClick('btn_play', () => {
    if (baturl) void DuelPlay.RePlayDuelUrl(baturl);
    else UtilUI.showTip(Strings.s4041173);
  });
  row.setLabel('lbl_severName', '');
  await row.setPlayerHead('avatarComp', playerId, 'lbl_name', owner);
  if (isNewest()) row.setLabel('lbl_severName', UtilUI.getLocalPlayerInfo(playerId)?.snAddr ?? '');
}
