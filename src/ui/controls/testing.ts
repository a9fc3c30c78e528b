import { dropRow, pageTab } from '../../../assets/kit';
import type { AnyHandle } from '../../../assets/prefab';
import { writePrefab } from '../../../assets/prefab/writePrefab';
import { clock, type ComponentName, type FindAsset, Prefab, type SceneNode, touches } from '../../engine';
import { freshScreens, type TestWorld } from '../../framework/ecs/testing';
import '../../navigation/RedNodeComp';
import '../display/GreyComponent';
import '../display/SpriteLoader';
import '../display/StateView';

// Registers all components of this folder.
import.meta.glob(['./*.ts', '!./*.test.ts', '!./testing.ts'], { eager: true });

/** The prefabs that other parts of the kit refer to by path. */
const prefabs: Record<string, Prefab> = {};
const find: FindAsset = (_type, path) => prefabs[path] ?? null;
const build = (piece: AnyHandle): Prefab => new Prefab(writePrefab(piece, 'piece'), find);
prefabs['assets/abdesigns/ui/common/pageTab'] = build(pageTab('', ''));
prefabs['assets/abdesigns/ui/common/dropRow'] = build(dropRow());

let world: TestWorld;

export async function freshStage(): Promise<TestWorld> {
  return (world = await freshScreens());
}

/** Shows a part of the kit in the middle of the screen, built as in the game. */
export function show(piece: AnyHandle): SceneNode {
  const node = build(piece).instantiate();
  world.scene.addChild(node);
  clock.advance(20);
  return node;
}

/** Shows a part of the kit and returns its component of this type. */
export function shown<K extends ComponentName>(piece: AnyHandle, type: K): Components[K] {
  return show(piece).getComponent(type)!;
}

/** A position on the screen, as an offset from the middle of a node. */
const on = (node: SceneNode, x = 0, y = 0) => {
  const place = node.worldPosition;
  return { x: 360 + place.x + x, y: 640 + place.y + y };
};

export function press(node: SceneNode, x?: number, y?: number): void {
  touches.start(1, on(node, x, y));
}

export function release(node: SceneNode, x?: number, y?: number): void {
  touches.end(1, on(node, x, y));
  clock.advance(20);
}

export function tap(node: SceneNode, x?: number, y?: number): void {
  press(node, x, y);
  release(node, x, y);
}

export function drag(node: SceneNode, from: number, to: number): void {
  press(node, from);
  touches.move(1, on(node, to));
  release(node, to);
}
