import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { llPagodaMonsterDialogView } from './llPagodaMonsterDialogView';
import type { Garrison } from './PagodaDefine';

/** Lists all enemies of a floor. */
@BindSys(SysDefine.llPagodaMonsterDialog)
@regClassNameSign('llPagodaMonsterDialog')
export class llPagodaMonsterDialog extends Entity<llPagodaMonsterDialogView, Garrison> {
  override prefabPath = PathDefine.uiHead.lingLongPagoda.llPagodaMonsterDialog_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.embattleitem.embattleItem_prefab, Prefab);
  }

  override onInit(): void {
    this.view.selector = (index) => this.showMonster(index);
  }

  override onEnable(): void {
    this.view.updateData(this.param);
  }

  private showMonster(hIndex: number): void {
    const { team, attrs } = this.param;
    if (!team[hIndex]) return;
    const heros = team.map((info, i) => ({ isOwn: true, info, attr: attrs[i] }));
    Global.open(SysDefine.PlayerHeroInfo, { hIndex, heros });
  }
}
