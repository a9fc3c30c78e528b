import { component } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { BeastIslandHelper } from './BeastIslandHelper';

declare global {
  interface Components {
    BeastIslandDiff: BeastIslandDiff;
  }
}

/** The badge of a difficulty. */
@component('BeastIslandDiff')
export class BeastIslandDiff extends BaseComponent {
  iconSp!: SpriteLoader;
  lvSp!: SpriteLoader;

  updateDiff(id: number): void {
    const row = BeastIslandHelper.getDiffCfg(id);
    void this.iconSp.url(this, row && format(PathDefine.beastIslandImage, row.title_icon));
    void this.lvSp.url(this, row && format(PathDefine.commonImage, row.num_icon));
  }
}
