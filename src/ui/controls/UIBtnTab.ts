import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { UIBtnScaleType } from './UIBtnScaleType';

declare global {
  interface Components {
    'Button/UIBtnTab': UIBtnTab;
  }
}

/** Gets the place of the tapped button, then, when buttons can be deselected, the selected place or -1. */
type OnTap<T> = (this: T, ...places: number[]) => unknown;

/** Keeps one of several buttons selected. A handler that gives false keeps the earlier one. */
@component('Button/UIBtnTab')
export class UIBtnTab extends BaseComponent {
  uiBtnPage: UIBtnScaleType[] = [];
  /** The one that was selected last. */
  lastView: UIBtnScaleType | null = null;

  addBtnTag<T>(button: UIBtnScaleType, handler: OnTap<T>, target: T): void {
    this.uiBtnPage.push(button);
    button.onClickEvent = handler.bind(target) as (index?: number) => unknown;
    button.onUpdateEvet = (tapped) => this.updateBtn(tapped);
  }

  setClicksEvent<T>(buttons: readonly UIBtnScaleType[], handler: OnTap<T>, target: T): void {
    buttons.forEach((button, i) => {
      this.addBtnTag(button, (...places) => handler.call(target, i, ...places), null);
      button.index = i;
      button.onUpdateSelectEvent = (tapped) => this.onUpdateSelectEvent(tapped);
    });
  }

  /** As a tap on the button at that place. */
  selectBtn(i: number): void {
    this.uiBtnPage[i]!.onClickBtn();
  }

  updateBtn(button: UIBtnScaleType): void {
    if (this.lastView) this.lastView.selected = false;
    button.selected = true;
    this.lastView = button;
  }

  /** Selects the button, or takes its selection away. */
  onUpdateSelectEvent(button: UIBtnScaleType): void {
    if (this.lastView && this.lastView !== button) this.lastView.selected = false;
    button.selected = !button.selected;
    this.lastView = button;
  }
}
