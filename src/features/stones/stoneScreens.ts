import { StarType } from '../../framework/common/StarDefine';
import { Global } from '../../framework/hub/Global';
import type { AssetComp8 } from '../../items/AssetComp8';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { UIStar } from '../../ui/composite/UIStar';

/* What the screens of stones have in common. */

export const open = (sysId: number, param?: unknown): void => Global.open(sysId, param);

/** Draws a stone. The star that is shown depends on its colour. */
export function drawStone(face: AssetComp8, stars: UIStar, info: AssetInfo): void {
  face.setIcon(info.iconUrl).setKuang(info.kuang, info.posType).setLevel(info.lv).setLock(info.lock);
  stars.setStar(info.quality, StarType.Stone);
}
