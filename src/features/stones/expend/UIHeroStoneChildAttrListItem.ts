import { component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { SortItem } from '../StoneDefine';

declare global {
  interface Components {
    'stoneExpend/UIHeroStoneChildAttrListItem': UIHeroStoneChildAttrListItem;
  }
}

/** A further attribute in the filter; `index` is -1 for any, 0 to include it, 1 to exclude it. */
export interface ChildAttrChoice {
  item: SortItem;
  index: number;
}

@component('stoneExpend/UIHeroStoneChildAttrListItem')
export class UIHeroStoneChildAttrListItem extends BaseComponent {
  uiBtnTab!: UIBtnTab;
  /** The buttons to include and to exclude the attribute. */
  uiBtnScale!: UIBtnScaleType[];
  attrName!: Label;
  index = -1;
  _itemData: ChildAttrChoice | null = null;

  override onLoad(): void {
    for (const button of this.uiBtnScale) button.repeatClick = true;
    this.uiBtnTab.setClicksEvent(
      this.uiBtnScale,
      (button: number, choice = -1) => {
        this.index = button;
        if (this._itemData) this._itemData.index = choice;
      },
      null,
    );
  }

  /** The list reuses its rows: showing another attribute must not change the choice. */
  updateData(choice: ChildAttrChoice): void {
    this._itemData = choice;
    this.attrName.text = choice.item.name;
    this.uiBtnScale.forEach((button, i) => (button.selected = i === choice.index));
    this.uiBtnTab.lastView = this.uiBtnScale[choice.index] ?? null;
  }
}
