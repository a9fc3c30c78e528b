import { Color, component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    WeaponNameUI: WeaponNameUI;
  }
}

/** The names of a weapon and its hero, and whether he wears it. */
@component('WeaponNameUI')
export class WeaponNameUI extends BaseComponent {
  lbName!: Label;
  lbHero!: Label;
  lbWear!: Label;

  onRenderWeaponName = (text: string, color?: string): void => write(this.lbName, text, color);
  onRenderHeroName = (text: string, color?: string): void => write(this.lbHero, text, color);
  onRenderWearName = (text: string, color?: string): void => write(this.lbWear, text, color);
}

function write(label: Label, text: string, color?: string): void {
  label.text = text;
  if (color) label.color = Color.parse(color);
}
