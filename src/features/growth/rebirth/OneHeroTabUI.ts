import { GiveBackTabUI } from './GiveBackTabUI';

/** Fields of the tabs that take one hero at a time. */
export class OneHeroTabUI extends GiveBackTabUI {
  /** Called on a tap on the place of the chosen hero. */
  targetSelecter: () => void = () => {};

  setCur(count: number): this {
    this.curLb.text = String(count);
    return this;
  }

  setMax(count: number): this {
    this.maxLb.text = String(count);
    return this;
  }
}
