import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { BraveTowerRecord } from '../../match3/board/XDefine';
import type { UIBraveTowerHeroItem } from './UIBraveTowerHeroItem';

declare global {
  interface Components {
    'xiaoXiao/UIBraveTowerInfo': UIBraveTowerInfo;
  }
}

/** Beside the board: how near to death each hero of the line-up is. */
@component('xiaoXiao/UIBraveTowerInfo')
export class UIBraveTowerInfo extends BaseComponent {
  heroItem: UIBraveTowerHeroItem[] = [];

  updateData(entries: readonly BraveTowerRecord[]): void {
    this.heroItem.forEach((item, i) => {
      const entry = entries[i];
      item.node.active = entry !== undefined;
      if (entry) item.updateData(entry);
    });
  }
}
