import { type Color, component, type Label } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp24: AssetComp24;
  }
}

/** Part of an item: a number and a maximum, each in its own colour. */
@component('AssetComp24')
export class AssetComp24 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem24;

  numLb!: Label;
  maxLb!: Label;

  setNum(text: string, colour: Color): void {
    this.numLb.text = text;
    this.numLb.color = colour;
  }

  setMax(text: string, colour: Color): void {
    this.maxLb.text = text;
    this.maxLb.color = colour;
  }
}
