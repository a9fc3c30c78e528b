import { type ClipPlayer, component, type Label, type ProgressBar } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    WeaponPAttrUI: WeaponPAttrUI;
  }
}

/** The level of one attribute of a weapon. */
@component('WeaponPAttrUI')
export class WeaponPAttrUI extends BaseComponent {
  lvLb!: Label;
  lvPb!: ProgressBar;
  iconSp!: SpriteLoader;
  anim!: ClipPlayer;

  setlvLb(level: number, limit: number): void {
    this.lvLb.text = `${level}/${limit}`;
  }

  setProgress(fraction: number): void {
    this.lvPb.progress = fraction;
  }

  play(): void {
    this.anim.node.active = true;
    this.anim.play();
  }

  setIcon(path: string): this {
    void this.iconSp.url(this, path);
    return this;
  }
}
