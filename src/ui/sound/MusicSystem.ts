import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { frames } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { getBindSysId } from '../../framework/ecs/Bind';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { MusicRow } from '../../base/tables';
import { AudioKey, AudioMgr, AudioType } from './AudioMgr';

/** The part of the battle screen's parameter on which the music depends. */
interface BattleParam {
  readonly duelParams?: Battle | null;
  readonly duelParamsAry?: readonly Battle[];
  /** The id of the stage, in the campaign and in the abyss. */
  readonly customData?: unknown;
}
interface Battle {
  readonly battleType: BattleStyle;
}

const BATTLE_SCREEN = 'DuelView';
/** A value in the table that stops the ambient sound. */
const STOP = 'stop';

/** Starts the music of a screen when the screen is shown; the music continues until another screen has its own. */
@regSystem('MusicSystem')
export class MusicSystem extends System {
  filter(entity: Entity): boolean {
    return entity.csSign === BATTLE_SCREEN || rowOf(entity) !== undefined;
  }

  /**
   * Ignores screens that another one with its own music hides again within two frames: they were shown only for a
   * screenshot.
   */
  override async onEntityEnable(entity: Entity): Promise<void> {
    await twoFrames();
    if (IS_ENTITY_NULL_OR_DESTROY(entity)) return;
    if (!entity.active && [...this._entitySet].some(({ active }) => active)) return;
    if (entity.csSign === BATTLE_SCREEN) {
      AudioMgr.stopEnvironmentMusic();
      void AudioMgr.play(AudioType.loopBgm, battleMusic(entity.param ?? {}), null, true);
      return;
    }
    const row = rowOf(entity);
    if (row) playMusicOf(row);
  }
}

async function twoFrames(): Promise<void> {
  await new Promise<void>((resolve) => frames.afterDraw(resolve));
  await Utils.waitNextFrame();
}

function rowOf(entity: Entity): MusicRow | undefined {
  const sysId = getBindSysId(entity.constructor);
  return sysId === undefined ? undefined : RefDataMgr.inst.getRefDic(Ref.music, 'id')?.get(sysId);
}

function playMusicOf({ id, loopBgm, delayBgm, environmentBgm }: MusicRow): void {
  // The campaign controls its ambient sounds itself.
  if (id !== SysDefine.S3) {
    if (environmentBgm === STOP) AudioMgr.stopEnvironmentMusic();
    else if (environmentBgm) void AudioMgr.play(AudioType.environmentBgm, environmentBgm, null, true);
  }
  if (delayBgm?.length > 0) void AudioMgr.play(AudioType.delayBgm, delayBgm);
  else if (loopBgm) void AudioMgr.play(AudioType.loopBgm, loopBgm, null, true);
}

function battleMusic({ duelParams, duelParamsAry, customData }: BattleParam): AudioKey {
  const type = (duelParams ?? duelParamsAry?.[0])?.battleType;
  if (type === BattleStyle.witBattle) return AudioKey.BGM_004;
  if (type !== BattleStyle.defalut && type !== BattleStyle.abyss) return AudioKey.BGM_005;
  return [3, 7].includes(Number(customData) % 10) ? AudioKey.BGM_005 : AudioKey.BGM_004;
}
