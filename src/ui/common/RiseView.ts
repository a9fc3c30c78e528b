import { ClipPlayer, component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { LoadOwner } from '../../framework/managers';

declare global {
  interface Components {
    RiseView: RiseView;
  }
}

/** How a line appears and disappears. */
export enum RiseAniType {
  Fade = 0,
}

@component('RiseView')
export class RiseView extends EntityView {
  icon!: Sprite;
  txt!: Label;
  onOutAniEnd: (() => void) | null = null;
  private player!: ClipPlayer;

  override onLoad(): void {
    this.player = this.node.getComponent(ClipPlayer)!;
  }

  /** Shows the picture at the path; without a path the icon is hidden. */
  setIcon(owner: LoadOwner, path: string | null | undefined): this {
    this.icon.node.active = Boolean(path);
    if (path) void this.icon.url(owner, path);
    return this;
  }

  setTxt(value: string | number): this {
    this.txt.text = String(value);
    return this;
  }

  show(inType: RiseAniType, outType: RiseAniType): void {
    const { events } = this.player;
    if (outType === RiseAniType.Fade)
      events.once('finished', () => {
        events.once('finished', () => this.onOutAniEnd?.());
        this.player.play('fadeOut');
      });
    if (inType === RiseAniType.Fade) this.player.play('fadeIn');
  }
}
