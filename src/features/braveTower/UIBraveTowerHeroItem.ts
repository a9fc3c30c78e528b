import { ASSET } from '../../base/ASSET';
import { component, type Label } from '../../engine';
import { formats } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, renderAsset } from '../../items/AssetHelper';
import type { BraveTowerTagData } from '../../match3/board/XDefine';
import { getStuntRow } from '../../match3/board/tables';
import type { GreyComponent } from '../../ui/display/GreyComponent';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    'xiaoXiao/UIBraveTowerHeroItem': UIBraveTowerHeroItem;
  }
}

/** The board effect that marks pieces whose hero is about to die. */
const MARK = 6;

@component('xiaoXiao/UIBraveTowerHeroItem')
export class UIBraveTowerHeroItem extends BaseComponent {
  skillIcon!: SpriteLoader;
  /** Number of the hero's deaths so far. */
  skillUseNum!: Label;
  /** Moves left until the hero's next death. */
  waitStep!: Label;
  assetDef!: AssetDefaultComp;
  grey!: GreyComponent;

  override onLoad(): void {
    this.node.on('click', () => Global.showTipId(getStuntRow(MARK)?.des ?? 0), this);
  }

  updateData(entry: BraveTowerTagData): void {
    const { heroId, eid, action, runFreezeNum, runDie, freezeNum, waitNum, runWaitNum } = entry;
    const icon = getStuntRow(MARK)?.icon;
    if (icon) void this.skillIcon.url(this, formats(PathDefine.sxkillIcon, icon));
    renderAsset(this.assetDef.node, Object.assign(genAssetInfo(ASSET.hero, heroId, 1), { eid }));
    const deaths = runFreezeNum + runDie;
    const isDead = deaths >= freezeNum;
    this.grey.enableGrey = isDead;
    this.skillIcon.node.active = this.skillUseNum.node.active = deaths > 0 && !isDead;
    this.waitStep.node.active = action && !isDead;
    this.waitStep.text = String(waitNum - runWaitNum);
    this.skillUseNum.text = String(deaths);
  }
}
