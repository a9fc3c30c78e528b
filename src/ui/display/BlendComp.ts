import { type Blend, BlendFactor, component, isValid, Renderable } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    BlendComp: BlendComp;
  }
}

/** How a picture is blended with what is below it. */
export enum BlendMode {
  Normal,
  None,
  Add,
  Multiply,
  Screen,
  Erase,
  Mask,
  Below,
  Off,
  Custom1,
  Custom2,
  Custom3,
}

const NORMAL: Blend = [BlendFactor.SRC_ALPHA, BlendFactor.ONE_MINUS_SRC_ALPHA];

const FACTORS: Readonly<Record<BlendMode, Blend>> = {
  [BlendMode.Normal]: NORMAL,
  [BlendMode.None]: [BlendFactor.ONE, BlendFactor.ONE],
  [BlendMode.Add]: [BlendFactor.SRC_ALPHA, BlendFactor.ONE],
  [BlendMode.Multiply]: [BlendFactor.DST_COLOR, BlendFactor.ONE_MINUS_SRC_ALPHA],
  [BlendMode.Screen]: [BlendFactor.ONE, BlendFactor.ONE_MINUS_SRC_COLOR],
  [BlendMode.Erase]: [BlendFactor.ZERO, BlendFactor.ONE_MINUS_SRC_ALPHA],
  [BlendMode.Mask]: [BlendFactor.ZERO, BlendFactor.SRC_ALPHA],
  [BlendMode.Below]: [BlendFactor.ONE_MINUS_DST_ALPHA, BlendFactor.DST_ALPHA],
  [BlendMode.Off]: [BlendFactor.ONE, BlendFactor.ZERO],
  [BlendMode.Custom1]: NORMAL,
  [BlendMode.Custom2]: NORMAL,
  [BlendMode.Custom3]: NORMAL,
};

/** Sets the blend mode of the picture on its node, which needs a material such as `resources/shader/blend`. */
@component('BlendComp', { copies: ['_blend'] })
export class BlendComp extends BaseComponent {
  /** The mode that the prefab sets. Code uses `blendState`. */
  _blend = BlendMode.Normal;

  private picture: Renderable | null = null;

  get blendState(): BlendMode {
    return this._blend;
  }

  set blendState(mode: BlendMode) {
    this._blend = mode;
    this.apply();
  }

  override start(): void {
    this.picture = this.node.getComponent(Renderable);
    this.apply();
  }

  private apply(): void {
    if (!isValid(this.picture)) return;
    const material = this.picture.ownMaterial;
    if (material) material.blend = FACTORS[this._blend];
    else console.error('need the new customMaterial for BlendUse ');
  }
}
