import type { AnyHandle } from '../../../assets/prefab';
import { writePrefab } from '../../../assets/prefab/writePrefab';
import assetItem from '../../../assets/abdesigns/ui/commonDuel/assets/assetItem.prefab';
import { AnimationClip, clock, type FindAsset, Prefab, type SceneNode, touches } from '../../engine';
import type { ClipData } from '../../engine/clips/ClipData';
import '../../feature';
import type { Entity } from '../../framework/ecs/Entity';
import { freshScreens, type TestWorld } from '../../framework/ecs/testing';
import { Tick } from '../../framework/ecs/Tick';
import { GameMgr } from '../../framework/hub/GameMgr';
import { SystemOpen } from '../../navigation/SystemOpen';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { managers } from '../../framework/managers';

const ASSETS = '../../../assets/';
const clips = import.meta.glob<ClipData>('../../../assets/**/*.anim.ts', { import: 'default', eager: true });

let world: TestWorld;

/** Finds prefabs, and the animation clips that they use; pictures are missing. */
const find: FindAsset = (type, path) => {
  if (type === 'Prefab') return world.loads.prefabs.get(path) ?? null;
  const data = type === 'AnimationClip' ? clips[`${ASSETS}${path.slice('assets/'.length)}.anim.ts`] : null;
  return data ? Object.assign(new AnimationClip(data), { name: path }) : null;
};

/** Starts the game's screens without a server, with the given prefabs by their paths. */
export async function freshGame(prefabs: Record<string, AnyHandle>): Promise<TestWorld> {
  world = await freshScreens();
  Object.assign(managers, { GameMgr, SystemOpen, Tick, ViewTreeMgr });
  for (const [path, source] of Object.entries({ [PathDefine.assetItem]: assetItem, ...prefabs }))
    world.loads.prefabs.set(path, new Prefab(writePrefab(source, path.split('/').at(-1)!), find));
  return world;
}

/** Opens the screen of a system id and waits until it is visible. */
export async function open<E extends Entity>(
  sysId: number,
  param?: unknown,
  layer = 'ST_Default',
): Promise<E> {
  const opening = GameMgr.inst.sendMsgToCreater(sysId, param, 'ST_Canvas', layer);
  await clock.pass(300);
  return (await opening) as E;
}

/** Taps the middle of a node or a place on the screen. */
export async function tap(target: SceneNode | { x: number; y: number }): Promise<void> {
  const place = 'worldPosition' in target ? target.worldPosition : target;
  const at = { x: 360 + place.x, y: 640 + place.y };
  touches.start(1, at);
  touches.end(1, at);
  await clock.pass(50);
}
