import { SysDefine } from '../../base/SysDefine';
import type { SceneNode } from '../../engine';
import { formats } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import { GreyComponent } from '../../ui/display/GreyComponent';

type Card = AssetInfo | null | undefined;

const badge = (): string => formats(PathDefine.sxkillIcon, 'zdqx_buff_01');

/** Whether a hero can be in a tower's team. One who has fallen too often stays only if he already stands in it. */
export function mayFightInTower(eid: number, teamKey?: string | null, showTip = false): boolean {
  const { MBraveTower, MEmbattle } = GameModel.inst;
  const isFit = !MBraveTower.getDieHeroEids(Number(teamKey)).includes(eid);
  const mayFight = isFit || MEmbattle.getAtkTeamWithKey(SysDefine.S113, teamKey).includes(eid);
  if (!mayFight && showTip) Global.showTipId(Strings.s2480018);
  return mayFight;
}

/**
 * Shows on the ready screen how often heroes have fallen in the brave tower; after some deaths they cannot
 * fight again.
 */
export function towerHooks(aid: number) {
  const { MBraveTower } = GameModel.inst;
  const isDead = (eid: number): boolean => MBraveTower.getDieHeroEids(aid).includes(eid);

  /** Adds a badge with the number of times that the hero has fallen. */
  const markDeaths = (hero: Card): void => {
    const deaths = MBraveTower.getDieHeroEidsData(aid)?.[hero?.eid ?? 0] ?? 0;
    if (hero && deaths > 0) Object.assign(hero, { sxkillIcon: badge(), sxkillNum: deaths });
  };

  return {
    exSelfRenderer(item: SceneNode, eid: number): void {
      const grey = item.getComponent(GreyComponent) ?? item.addComponent(GreyComponent);
      grey.enableGrey = isDead(eid);
    },

    exListSelector(_item: SceneNode, eid: number): boolean {
      if (!isDead(eid)) return false;
      Global.showTipId(Strings.s2480018);
      return true;
    },

    exUpdateItemData(team: readonly Card[]): readonly Card[] {
      team.forEach(markDeaths);
      return team;
    },

    /** Moves heroes who cannot fight again to the end. */
    exSortData(heroes: AssetInfo[]): AssetInfo[] {
      heroes.forEach(markDeaths);
      const dead = heroes.filter(({ eid }) => isDead(eid!)).reverse();
      return [...heroes.filter((hero) => !dead.includes(hero)), ...dead];
    },
  };
}
