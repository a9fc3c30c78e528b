/*
 * Lays a full-screen node over the game that lets touches through and plays one effect where a
 * touch ends. The prefab is registered before loading, instantiated once on init and then reused
 * for each touch. Each touch moves the effect's inner node and starts the clip again.
 */
import { ClipPlayer, Prefab, type SceneNode, type SceneTouch } from '../../engine';
import { getFullScreenUINode } from '../../framework/common/uiNodes';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { managers } from '../../framework/managers';
import { SysDefine } from '../../base/SysDefine';
import { letTouchesThrough } from './letTouchesThrough';

const EFFECT = PathDefine.txHead.clickanimation.clickanimation_prefab;

/** Plays sparkles where a finger leaves the screen. */
@BindSys(SysDefine.ClickAnim)
@regClassNameSign('ClickAnimEntity')
export class ClickAnimEntity extends Entity {
  override isOcclusion = false;
  private player!: ClipPlayer;
  /** The node that is moved to the finger's place. */
  private spot!: SceneNode;

  override customNode(): SceneNode {
    return getFullScreenUINode('ClickAnimEntity');
  }

  override onLoadBefore(): void {
    // `onInit` takes the prefab from the loader without a check, so it has to be listed here.
    this.addResInfo(EFFECT, Prefab);
  }

  override onInit(): void {
    const effect = managers.LoadMgr.inst.get(EFFECT, Prefab)!.instantiate();
    this.node.addChild(effect);
    this.player = effect.getComponent(ClipPlayer)!;
    this.spot = effect.find('Node')!;
    letTouchesThrough(effect, this);
    effect.on('touch-end', this.sparkle, this);
  }

  private sparkle({ position }: SceneTouch): void {
    // Touches come in screen coordinates. Without an active scene or its UI camera there is no
    // place to convert them to, and the touch shows nothing.
    const world = SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(position);
    if (!world) return;
    this.spot.worldPosition = world;
    // A second tap may come while the clip still runs; stopping first makes it start from the
    // beginning.
    this.player.stop();
    this.player.play();
  }
}
