import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { BraveTowerTagData } from '../../match3/board/XDefine';
import type { UIBraveTowerHeroItem } from './UIBraveTowerHeroItem';

declare global {
  interface Components {
    'xiaoXiao/UIBraveTowerInfo': UIBraveTowerInfo;
  }
}

/** The list beside the board that shows how close each hero is to death. */
@component('xiaoXiao/UIBraveTowerInfo')
export class UIBraveTowerInfo extends BaseComponent {
  heroItem: UIBraveTowerHeroItem[] = [];

  updateData(entries: readonly BraveTowerTagData[]): void {
    this.heroItem.forEach((item, i) => {
      const entry = entries[i];
      item.node.active = entry !== undefined;
      if (entry) item.updateData(entry);
    });
  }
}
