import { SceneNode, scenes, Sprite, SpriteFrame, type Texture } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { PathAutoGen } from '../../framework/PathAutoGen';
import type { DynamicSnapshotComp } from './DynamicSnapshotComp';

const SIDE = 1024;

/** Shows the textures from which the screen is drawn. For developers, who call it `Pack` in the browser's console. */
@regClassNameSign('DynamicSnapshot')
export class DynamicSnapshot extends Entity<DynamicSnapshotComp> {
  override prefabPath = PathAutoGen.assets.abdesigns.ui.snapshot.snapshot_prefab;
  override isOcclusion = false;
  override dynamicAtlas = false;

  private static open: DynamicSnapshot | null = null;

  /** Shows all textures that are in use on the screen. */
  static async show(): Promise<void> {
    const sprites = scenes.running?.findComponents(Sprite) ?? [];
    const shown = sprites.flatMap(({ node, frame }) =>
      node.activeInHierarchy && frame ? [frame.texture] : [],
    );
    await DynamicSnapshot.showAll([...new Set(shown)]);
  }

  static async showTex(texture: Texture): Promise<void> {
    await DynamicSnapshot.showAll([texture]);
  }

  static hide(): void {
    if (!IS_ENTITY_NULL_OR_DESTROY(DynamicSnapshot.open)) DynamicSnapshot.open.dispose();
    DynamicSnapshot.open = null;
  }

  private static async showAll(textures: readonly Texture[]): Promise<void> {
    if (IS_ENTITY_NULL_OR_DESTROY(DynamicSnapshot.open))
      DynamicSnapshot.open =
        (await SceneMgr.inst.activeEnv?.addEntityToStage(DynamicSnapshot, null, 'ST_Canvas', 'ST_Top')) ??
        null;
    const content = DynamicSnapshot.open?.view.root.content;
    if (!content) return;
    content.destroyChildren();
    for (const texture of textures) {
      const node = new SceneNode();
      node.setAnchor(0.5, 1);
      node.setSize(SIDE, SIDE);
      const frame = new SpriteFrame(texture);
      frame.packable = false;
      node.addComponent(Sprite).frame = frame;
      content.addChild(node);
    }
  }
}
