import {
  Camera,
  Clear,
  Color,
  isValid,
  Layer,
  Material,
  type RenderTexture,
  SceneNode,
  type Sprite,
  SpriteFrame,
} from '../../engine';
import { EcsEvent } from '../../framework/ecs/EcsEvent';
import { ECS_WARN } from '../../framework/ecs/ecsLog';
import { UI_CAMERA_PRIORITY } from '../../framework/ecs/EcsTools';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { SystemOrder } from '../../framework/ecs/SystemOrder';
import { managers } from '../../framework/managers';
import { backdropOf } from './backdrop';
import { BLURRED, PLAIN } from './materials';
import { ScreenShotTool } from './ScreenShotTool';

/** The size of the pictures, in percent of the canvas. */
const BLURRED_SIZE = 40;
const PLAIN_SIZE = 50;

/** Gives a screen a picture of the screens below it as its background, so that those can be hidden. */
@regSystem('ScreenShotSystem')
export class ScreenShotSystem extends System {
  override order = SystemOrder.ScreenShot;

  /** The parent of the cameras that take the pictures. */
  private group: SceneNode | null = null;
  private orthoHeight = 0;
  private readonly idleCameras: Camera[] = [];
  /** Pictures that are being taken. */
  private readonly pending = new Map<Entity, Promise<void>>();
  private readonly textures = new Map<Entity, RenderTexture>();

  override showBeforeFilter(entity: Entity): boolean {
    return this.filter(entity);
  }

  filter(entity: Entity): boolean {
    return Boolean(entity.screenShotOption?.bg);
  }

  override onEnable(): void {
    super.onEnable();
    this.group ??= this.makeGroup();
    if (this.group !== null) this.group.active = true;
  }

  override onDisable(): void {
    super.onDisable();
    if (this.group !== null) this.group.active = false;
  }

  override onDestroy(): void {
    super.onDestroy();
    this.group?.destroy();
    this.group = null;
    this.idleCameras.length = 0;
    for (const texture of this.textures.values()) texture.destroy();
    this.textures.clear();
  }

  /** A hidden screen gets its picture only when it is shown. */
  override onEntityShowBefore(entity: Entity): void {
    if (!entity.active) {
      entity.screenShotDirty = true;
      return;
    }
    // Creates the background now: it must be below the mask, which is added next.
    backdropOf(entity, 'SSBG');
    // Takes the picture as late as possible: the entity may have to wait until another screen has closed.
    entity.showAfter(() => {
      entity.screenShotDirty = false;
      return this.take(entity);
    });
  }

  override async onEntityEnable(entity: Entity): Promise<void> {
    if (!entity.screenShotDirty || this.group === null) return;
    entity.screenShotDirty = false;
    // Waits at least once: the caller covers the screens below only after this hook.
    do await this.pending.get(entity);
    while (this.pending.has(entity));
    if (IS_ENTITY_NULL_OR_DESTROY(entity)) return;
    if (!entity.active) {
      entity.screenShotDirty = true; // the picture would show the screen that covers this one
      return;
    }
    this.postOcclusion('RemoveEntityOcclusion', entity);
    this.clear(entity);
    await this.take(entity);
    if (!IS_ENTITY_NULL_OR_DESTROY(entity)) this.postOcclusion('AddEntityOcclusion', entity);
  }

  /** Also called for a screen that closes before its init; the other hooks are not. */
  override destroyEntity(entity: Entity): void {
    super.destroyEntity(entity);
    this.dropTexture(entity);
  }

  /** Takes the picture again; for a hidden screen, when it is shown. */
  private retake(entity: Entity): void {
    entity.screenShotDirty = true;
    if (entity.active) void this.onEntityEnable(entity);
  }

  private makeGroup(): SceneNode | null {
    const env = SceneMgr.inst.getScene(this.sceneName)?.envMgr?.getEnv(this.envName);
    if (!env) {
      ECS_WARN('环境获取异常，截屏摄像机初始化失败');
      return null;
    }
    const group = new SceneNode('ScreenShotCamGroup');
    this.orthoHeight = env.uiCam?.orthoHeight ?? 0;
    env.uiCam?.node.parent?.insertChild(group, 1);
    return group;
  }

  private take(entity: Entity): Promise<void> {
    const sprite = backdropOf(entity, 'SSBG');
    if (sprite === null || this.group === null) return Promise.resolve();
    const taking = this.shoot(entity, sprite, this.group).finally(() => this.pending.delete(entity));
    this.pending.set(entity, taking);
    return taking;
  }

  private async shoot(entity: Entity, sprite: Sprite, group: SceneNode): Promise<void> {
    const blur = Boolean(entity.screenShotOption?.blur);
    const camera = this.idleCameras.pop() ?? this.makeCamera(group);
    const texture = await ScreenShotTool.screenShot(camera, blur ? BLURRED_SIZE : PLAIN_SIZE);
    if (isValid(camera)) this.idleCameras.push(camera);
    if (IS_ENTITY_NULL_OR_DESTROY(entity) || !isValid(sprite)) return texture.destroy();
    this.clear(entity);
    this.textures.set(entity, texture);
    texture.lost = () => this.retake(entity);
    sprite.frame = new SpriteFrame(texture);
    sprite.frame.packable = false;
    sprite.material = managers.LoadMgr.inst.get(blur ? BLURRED : PLAIN, Material) ?? null;
  }

  private makeCamera(group: SceneNode): Camera {
    const node = new SceneNode('cam');
    node.setPosition(0, 0, 1000);
    group.addChild(node);
    const camera = node.addComponent(Camera);
    camera.priority = UI_CAMERA_PRIORITY;
    camera.visibility = Layer.UI_2D | Layer.UI_3D;
    camera.clear = Clear.ALL;
    camera.clearColor = Color.CLEAR;
    camera.orthoHeight = this.orthoHeight;
    return camera;
  }

  private clear(entity: Entity): void {
    const sprite = backdropOf(entity, 'SSBG');
    if (sprite !== null) {
      sprite.frame?.destroy();
      sprite.frame = null;
    }
    this.dropTexture(entity);
  }

  private dropTexture(entity: Entity): void {
    this.textures.get(entity)?.destroy();
    this.textures.delete(entity);
  }

  private postOcclusion(name: 'AddEntityOcclusion' | 'RemoveEntityOcclusion', entity: Entity): void {
    EcsEvent.inst.emitSys(this.sceneName, this.envName, name, [entity]);
  }
}
