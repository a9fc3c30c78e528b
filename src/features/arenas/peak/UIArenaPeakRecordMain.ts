import { component, type Label, type List, type SceneNode, Widget } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { KingRecord, OwnRecord } from './ArenaPeakDefine';
import { UIArenaPeakRecordKingItem } from './UIArenaPeakRecordKingItem';
import { UIArenaPeakRecordMySelfItem } from './UIArenaPeakRecordMySelfItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRecordMain': UIArenaPeakRecordMain;
  }
}

const TABS_TOP = 108;

@component('arenaPeak/UIArenaPeakRecordMain')
export class UIArenaPeakRecordMain extends EntityView {
  title!: Label;
  uiBtnTab!: UIBtnTab;
  uiBtnScale!: UIBtnScaleType[];
  recordMyList!: List;
  recordKingList!: List;
  /** Shown when the list is empty. */
  nothing!: SceneNode;

  /** Called with the index of the selected tab; set by the entity. */
  selectView: (index: number) => void = () => {};
  private own: readonly OwnRecord[] = [];
  private kings: readonly KingRecord[] = [];

  override onLoad(): void {
    this.uiBtnTab.setClicksEvent(this.uiBtnScale, this.select, this);
    this.recordMyList.renderEvent = (node, i) => {
      if (this.own[i]) node.getComponent(UIArenaPeakRecordMySelfItem)!.updateData(this.own[i]);
    };
    this.recordKingList.renderEvent = (node, i) => {
      if (this.kings[i]) node.getComponent(UIArenaPeakRecordKingItem)!.updateData(this.kings[i]);
    };
  }

  /** Shows or hides the tabs. Without them, the list uses their space. */
  showTabs(isShown: boolean): void {
    this.uiBtnTab.node.active = isShown;
    const place = this.recordMyList.node.getComponent(Widget);
    if (!place || isShown) return;
    place.top = TABS_TOP;
    place.align();
  }

  updateRecordPtData(records: readonly OwnRecord[]): void {
    this.own = records;
    this.fill(this.recordMyList, records.length);
  }

  updateRecordKingData(records: readonly KingRecord[]): void {
    this.kings = records;
    this.fill(this.recordKingList, records.length);
  }

  private fill(list: List, count: number): void {
    list.numItems = count;
    this.nothing.active = count === 0;
  }

  private select(index: number): void {
    this.recordMyList.node.active = index === 0;
    this.recordKingList.node.active = index === 1;
    this.nothing.active = false;
    this.title.text = TextLanguage.getText(index === 0 ? Strings.s2440038 : Strings.s2440053);
    this.selectView(index);
  }
}
