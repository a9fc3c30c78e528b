import { type Button, component, type EditBox, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    'Simulator/DemoUISimulator': DemoUISimulator;
  }
}

@component('Simulator/DemoUISimulator')
export class DemoUISimulator extends EntityView {
  btnGenShaPan!: Button;
  btnDelHero!: Button;
  btnDelGrid!: Button;
  btnAddGrid!: Button;
  btnAddHero1!: Button;
  btnAddHero2!: Button;
  btnAddHero3!: Button;
  /** Checks whether the board already has lines. */
  btnReset!: Button;
  /** Switches between editing and playing. */
  btnEditor!: Button;
  btnRandom!: Button;
  labelGridId!: Label;
  laberEditor!: Label;
  laberRandom1!: EditBox;
  laberRandom2!: EditBox;
  laberRandom3!: EditBox;
  laberRandom4!: EditBox;
  laberRandom5!: EditBox;
  heroId1!: EditBox;
  heroId2!: EditBox;
  heroId3!: EditBox;
  laberStep!: EditBox;
  heroSp1!: Sprite;
  heroSp2!: Sprite;
  heroSp3!: Sprite;

  get seeds(): EditBox[] {
    return [this.laberRandom1, this.laberRandom2, this.laberRandom3, this.laberRandom4, this.laberRandom5];
  }

  get families(): EditBox[] {
    return [this.heroId1, this.heroId2, this.heroId3];
  }

  get heads(): Sprite[] {
    return [this.heroSp1, this.heroSp2, this.heroSp3];
  }

  get adders(): Button[] {
    return [this.btnAddHero1, this.btnAddHero2, this.btnAddHero3];
  }
}
