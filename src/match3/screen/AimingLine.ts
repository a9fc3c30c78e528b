import type { Point, SceneTouch } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import type { UIXiaoMainView } from '../UIXiaoMainView';
import type { UIXiaoWeaponHand } from '../weapons/UIXiaoWeaponHand';
import type { TouchKind } from './touches';

/** The line from a carried weapon to the finger that aims it. */
export class AimingLine {
  private uiWeaponHandTips: UIXiaoWeaponHand | null = null;
  private startPos: Point | null = null;

  constructor(private readonly view: UIXiaoMainView) {}

  take(line: UIXiaoWeaponHand): void {
    this.uiWeaponHandTips = line;
    line.node.active = false;
  }

  showWeaponHandTip(slot: number, kind: TouchKind, touch: SceneTouch): void {
    const { uiWeaponHandTips: line } = this;
    if (!line || !this.view.showWeaponHandCallBack(slot, kind, touch)) return;
    if (kind === 'touch-start') {
      this.startPos = this.placeOf(touch);
      line.node.position = this.startPos;
      line.node.active = true;
    } else if (kind !== 'touch-move') this.reset(line);
    else if (this.startPos) {
      const end = this.placeOf(touch);
      const [x, y] = [end.x - this.startPos.x, end.y - this.startPos.y];
      line.updateWidth(Math.hypot(x, y), (Math.atan2(y, x) * 180) / Math.PI);
    }
  }

  private reset(line: UIXiaoWeaponHand): void {
    line.updateWidth(5, 0);
    line.node.active = false;
    this.startPos = null;
  }

  private placeOf({ position }: SceneTouch): Point {
    const world = SceneMgr.inst.activeEnv!.uiCam!.screenToWorld(position);
    return this.view.weaponActionNode.toLocal(world);
  }
}
