import { DuelView } from '../../battle/DuelView';
import type { DuelViewParam } from '../../battle/DuelViewParam';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import type { DuelSide, DuelUnitEntry } from '../../battle/engine/defs/DuelReport';
import { clock } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { XiaoInitData } from '../../match3/board/XTool';
import { AudioMgr, AudioType } from '../../ui/sound/AudioMgr';
import { XiaoSimulator } from '../../match3/simulator/XiaoSimulator';

const HERO = 1005;
const PROPERTIES = 30;
const FAMILIES = [1, 2, 3];
/** Positions of the attackers; the defenders stand opposite. */
const PLACES = [
  [-240, -200],
  [-80, -200],
  [80, -200],
  [240, -200],
  [-240, -420],
  [-80, -420],
  [80, -420],
  [240, -420],
] as const;
const MUSIC = 'BGM_005';

function side(direction: 1 | -1): DuelSide {
  const all = <V>(value: V): Record<string, V> =>
    Object.fromEntries(FAMILIES.map((family) => [family, structuredClone(value)]));
  return {
    heroProperty: all(Array.from({ length: PROPERTIES }, (_, key) => (key === 0 ? 0 : 1000))),
    battleInfomation: PLACES.map(([x, y]): DuelUnitEntry => [HERO, [x, y * direction], 0, 1]),
    heroData: all({ skill: [0, 0, 0], family: 1 }),
  };
}

function testBattle(): DuelViewParam {
  const duelParams = {
    battleType: BattleStyle.simulator,
    randomSeed: [50],
    mapId: 'map_001',
    atkData: side(1),
    defData: side(-1),
    eid: 0,
  };
  const board = new XiaoInitData().setRawParams(BattleStyle.defalut, 101).setHeroId(FAMILIES);
  return { duelParams, xiaoData: board.setSeeds([50, 2, 4, 5, 6]).toData(), customData: 1, replay: false };
}

/** Opens a test battle that is always the same. */
export async function openTestBattle(): Promise<void> {
  const env = SceneMgr.inst.activeEnv;
  // There is one border on each side.
  for (let side = 0; side < 2; side++)
    env?.removeEntityByNameFromStage('ST_Canvas', 'ST_BORDER', 'BorderEntity');
  await env?.addEntityToStage(DuelView, testBattle());
}

export async function openBoardSandbox(): Promise<void> {
  await SceneMgr.inst.activeEnv?.addEntityToStage(XiaoSimulator);
}

/** Starts the same music twice in quick succession; it must be heard only once. */
export function testMusic(): void {
  const start = (): void => void AudioMgr.play(AudioType.loopBgm, MUSIC, null, true);
  start();
  clock.after(1, start);
}
