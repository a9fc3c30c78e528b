import { component, type Label, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import type { Task } from './rules/tower';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerTask': UIBraveTowerTask;
  }
}

/** The tasks of a floor; those that the team fulfils have a tick. */
@component('BraveTower/UIBraveTowerTask')
export class UIBraveTowerTask extends BaseComponent {
  icons: SceneNode[] = [];
  infos: Label[] = [];

  updateData(tasks: readonly Task[], team: readonly (AssetInfo | null | undefined)[]): void {
    const { MBraveTower } = GameModel.inst;
    tasks.forEach((task, i) => {
      const [icon, info] = [this.icons[i], this.infos[i]];
      if (icon) icon.active = MBraveTower.getItemEnable(task, team);
      if (info) info.text = MBraveTower.getItenInfo(task);
    });
  }
}
