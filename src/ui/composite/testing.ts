import type { AnyHandle } from '../../../assets/prefab';
import { writePrefab } from '../../../assets/prefab/writePrefab';
import { clock, Prefab, type SceneNode, touches } from '../../engine';
import '../../feature';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { ModelsGame } from '../../models/testing';

/** The game with the real server and screens built in the test. */
export class WidgetsGame extends ModelsGame {
  /** Registers a prefab as if it had been loaded from the path. */
  load(path: string, source: AnyHandle): string {
    const prefab = new Prefab(writePrefab(source, path.split('/').at(-1)!));
    LoadMgr.inst.set(path, Prefab, prefab);
    return path;
  }

  /** Opens a screen that consists of this node. */
  show(source: AnyHandle): Entity {
    this.load('screen', source);
    return SceneMgr.inst.activeEnv!.addEntityToStageSync(Plain)!;
  }
}

@regClassNameSign('Plain')
class Plain extends Entity {
  override isUnique = false;
  override isOcclusion = false;
  override prefabPath = 'screen';
}

export async function tap({ worldPosition: { x, y } }: SceneNode, dx = 0): Promise<void> {
  const at = { x: 360 + x + dx, y: 640 + y };
  touches.start(1, at);
  touches.end(1, at);
  await clock.pass(50);
}
