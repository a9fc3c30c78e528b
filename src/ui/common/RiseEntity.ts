import { clock } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { logError } from '../../framework/ecs/ecsLog';
import { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { RiseAniType, type RiseView } from './RiseView';

interface AniTypes {
  inAniType?: RiseAniType;
  outAniType?: RiseAniType;
}

export interface RiseLine {
  /** The path of a picture. */
  icon?: string;
  txt: string | number;
}

/** A line of text that appears, rises and fades. */
@regClassNameSign('RiseEntity')
export class RiseEntity extends Entity<RiseView, RiseLine & AniTypes> {
  override prefabPath = PathDefine.effectHead.rise.rise_prefab;
  override isUnique = false;

  /** Shows the lines one after another and removes them from the list. `gap` is in milliseconds. */
  static async show(
    lines: (RiseLine | null | undefined)[],
    aniTypes: AniTypes = {},
    gap = 200,
  ): Promise<void> {
    while (lines.length > 0) {
      const line = lines.shift();
      if (!line) continue;
      const { icon, txt } = line;
      await SceneMgr.inst.activeEnv?.addEntityToStage(RiseEntity, { icon, txt, ...aniTypes }).catch(logError);
      await clock.sleep(gap);
    }
  }

  override onInit(): void {
    const { icon, txt, inAniType = RiseAniType.Fade, outAniType = RiseAniType.Fade } = this.param;
    this.view.onOutAniEnd = () => this.dispose();
    this.view.setIcon(this, icon).setTxt(txt).show(inAniType, outAniType);
  }
}
