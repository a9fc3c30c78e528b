import { BattleResult } from '../../battle/engine/defs/DuelEnums';
import type { LostWay } from '../../battle/result/LostWay';
import { component, type Label, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfoByAssetItem } from '../../items/AssetHelper';
import type { BraveTowerResultData } from './BraveTowerDefine';

declare global {
  interface Components {
    'BraveTower/UIBraveTowerResultContent': UIBraveTowerResultContent;
  }
}

const ITEM = { width: 82, height: 82 };

@component('BraveTower/UIBraveTowerResultContent')
export class UIBraveTowerResultContent extends BaseComponent {
  layer!: Label;
  scoreValue!: Label;
  xiaoScore!: Label;
  power!: Label;
  allScore!: Label;
  /** Shown for a new best score. */
  hightTag!: SceneNode;
  rewardNode!: SceneNode;
  uiLostWay: LostWay | null = null;

  updateData({ ceng, scores, tag, isWin, adds }: BraveTowerResultData): void {
    this.layer.text = `${TextLanguage.getText(Strings.s3020010)}:${ceng}`;
    [this.scoreValue, this.xiaoScore, this.power].forEach(
      (label, i) => (label.text = String(scores[i] ?? 0)),
    );
    const sum = scores.reduce((a, b) => a + b, 0);
    this.allScore.text = `${TextLanguage.getText(Strings.s2480019)}:${sum}`;
    this.hightTag.active = tag === 1;
    if (isWin !== BattleResult.Win) return this.uiLostWay?.setLostWay();
    const infos = adds.map((item) => genAssetInfoByAssetItem(item).addAnim('PreciousTx'));
    AssetHelp.HelpList.genList(this.rewardNode, infos, true, null, ITEM);
  }
}
