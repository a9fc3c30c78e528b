import { ClipPlayer, Label, type SceneNode } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';

/** Seconds until a new tip becomes visible. */
const DELAY = 0.1;
/** How much faster a covered tip plays. */
const HURRY = 1.5;

/** One tip: shows its text for as long as its clip plays. */
@BindSys(SysDefine.TipItem)
@regClassNameSign('TipItemEntity')
export class TipItemEntity extends Entity<EntityView, string | number> {
  override prefabPath = PathDefine.resourcesHead.front.tipItem_prefab;
  override isUnique = false;
  override isOcclusion = false;

  private ground!: SceneNode;
  private label!: Label;
  private player!: ClipPlayer;
  private finished: (() => void) | null = null;

  override onInit(): void {
    this.ground = this.node.find('img_bg')!;
    this.label = this.ground.find('label_desc')!.getComponent(Label)!;
    this.player = this.node.getComponent(ClipPlayer)!;
    this.player.events.on('finished', this.end, this);
    this.write();
  }

  /** Plays the tip. The callback is also called when the tip ends early. */
  showAni(finished: () => void): void {
    this.write();
    this.finished = finished;
    Tick.scheduleOnce(this, this.play, DELAY);
  }

  /** Makes room sooner for further tips, because a later one covers this one. */
  hurry(): void {
    const clip = this.player.state();
    if (clip) clip.speed = HURRY;
  }

  private write(): void {
    this.label.text = String(this.param);
  }

  private play(): void {
    this.ground.active = true;
    this.player.play();
  }

  override onDestroy(): void {
    this.tellOnce();
  }

  private end(): void {
    this.tellOnce();
    this.dispose();
  }

  private tellOnce(): void {
    this.finished?.();
    this.finished = null;
  }
}
