import { component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { TopPlace } from './ArenaMergeDefine';
import type { UIArenaMergeRankPageItem } from './UIArenaMergeRankPageItem';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeRankTop': UIArenaMergeRankTop;
  }
}

/** The top places of a season, side by side. */
@component('arenaMerge/UIArenaMergeRankTop')
export class UIArenaMergeRankTop extends BaseComponent {
  places: UIArenaMergeRankPageItem[] = [];

  updateData(places: readonly TopPlace[]): void {
    this.places.forEach((item, at) => {
      if (places[at]) item.updateData(places[at]);
    });
  }
}
