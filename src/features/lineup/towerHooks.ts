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

/** In the brave tower heroes die for good: what the ready screen shows of it. */
export function towerHooks(aid: number) {
  const { MBraveTower } = GameModel.inst;
  const isDead = (eid: number): boolean => MBraveTower.getDieHeroEids(aid).includes(eid);

  /** Says how often a hero has died. */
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

    /** The dead come last. */
    exSortData(heroes: AssetInfo[]): AssetInfo[] {
      heroes.forEach(markDeaths);
      const dead = heroes.filter(({ eid }) => isDead(eid!)).reverse();
      return [...heroes.filter((hero) => !dead.includes(hero)), ...dead];
    },
  };
}
