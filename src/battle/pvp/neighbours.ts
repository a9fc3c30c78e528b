import type { Component, SceneNode } from '../../engine';
import type { DuelSide } from '../engine/defs/DuelReport';

/*
 * What PvP battles ask of the line-up. Whoever builds the badge lets the battle import it, and deletes this file.
 */

interface CountryBadge {
  canClick: boolean;
  updateTeam(team: { haloId: number; shenCnt: number; moCnt: number }): void;
}

/** Shows which countries a side gains by, on a node that carries the badge. */
export function showCountries(node: SceneNode | null | undefined, { haloData = {} }: DuelSide): void {
  const badge = node?.getComponent('CountryBuffComp' as never) as (Component & CountryBadge) | null;
  if (!badge) return;
  badge.canClick = true;
  const { halo = -1, godnum = 0, devilnum = 0 } = haloData;
  badge.updateTeam({ haloId: halo, shenCnt: godnum, moCnt: devilnum });
}
