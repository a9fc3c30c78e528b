import { SpriteFrame } from '../../engine';
import { format } from '../../framework/common/format';
import type { Entity } from '../../framework/ecs/Entity';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';

/** Whether a pass on a map is won, next or locked. */
export enum LevelStatus {
  Passed = 1,
  SoonPass = 2,
  Stop = 3,
}

/** Scale of the next pass on the map. */
export const NEXT_SCALE = 1.2;

const pathOf = (name: string): string => format(PathDefine.levelItemUIBgUrl, `zy_stage_${name}`);

/** Passes on the map of the campaign ("simple") or of the abyss ("hard") */
type LevelMap = 'simple' | 'hard';

/** The picture of a pass */
export function levelPicture(map: LevelMap, status: LevelStatus, isBoss: boolean): string {
  if (status === LevelStatus.Passed) return pathOf('clean');
  const lock = status === LevelStatus.Stop ? '_lock' : '';
  return pathOf(`${map}${isBoss ? '_boss' : ''}${lock}`);
}

/**
 * Loads all pictures of passes together with a map, so that bosses do not first look like others. On a slow line, the map
 * can be used before they are there.
 */
export const loadLevelPictures = (screen: Entity, map: LevelMap): Promise<unknown> =>
  Promise.all(
    ['clean', map, `${map}_lock`, `${map}_boss`, `${map}_boss_lock`].map((name) =>
      LOAD_TO_USER(screen, pathOf(name), SpriteFrame),
    ),
  );
