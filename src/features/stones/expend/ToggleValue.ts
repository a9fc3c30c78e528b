import type { Button } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { StateView } from '../../../ui/display/StateView';

const [OFF, MIDDLE, RIGHT_END, LEFT_END] = [0, 1, 2, 3];
const [FIRST, LAST] = [1, 6];

/** A button of a filter, which stands for a value and can be on or off. */
export abstract class ToggleValue extends BaseComponent {
  state!: StateView;
  btn!: Button;
  value = 0;
  select = false;

  /** Called when the player taps the button; set by the surrounding row. */
  onClickCallBack: (value: number, select: boolean) => void = () => {};

  override onLoad(): void {
    this.btn.node.on('click', () => {
      this.setSelectState(!this.select);
      this.onClickCallBack(this.value, this.select);
    });
  }

  initData(value: number): void {
    this.value = value;
    this.setSelectState(false);
    this.show();
  }

  /** Sets the state without calling `onClickCallBack`. */
  setSelectState(on: boolean): void {
    this.select = on;
    this.updateStateView();
  }

  protected updateStateView(): void {
    const chosen = this.value === FIRST ? LEFT_END : this.value === LAST ? RIGHT_END : MIDDLE;
    this.state.CurState = this.select ? chosen : OFF;
  }

  /** Draws the text or picture of the value. */
  protected abstract show(): void;
}
