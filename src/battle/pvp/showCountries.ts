import type { SceneNode } from '../../engine';
import { CountryBuffComp } from '../../ui/composite/CountryBuffComp';
import type { DuelSide } from '../engine/defs/DuelReport';

/** Shows the countries that give a side a bonus; `node` carries the badge. */
export function showCountries(node: SceneNode | null | undefined, { haloData = {} }: DuelSide): void {
  const badge = node?.getComponent(CountryBuffComp);
  if (!badge) return;
  badge.canClick = true;
  const { halo = -1, godnum = 0, devilnum = 0 } = haloData;
  badge.updateTeam({ haloId: halo, shenCnt: godnum, moCnt: devilnum });
}
