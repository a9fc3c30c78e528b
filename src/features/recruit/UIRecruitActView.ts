import { type Button, component, type Label, type RichText, type SceneNode } from '../../engine';
import { ASSET } from '../../base/ASSET';
import { RecruitType } from '../../base/Define';
import { SysDefine } from '../../base/SysDefine';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import { Global } from '../../framework/hub/Global';
import { onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { Hero } from '../../items/builders';
import { GameModel } from '../../models/GameModel';

declare global {
  interface Components {
    UIRecruitActView: UIRecruitActView;
  }
}

const NO_ACT = -1;
const SHOWN_STAR = 50;

/** The pair of heroes with a higher chance in the legend pool, shown during an activity. */
@component('UIRecruitActView')
export class UIRecruitActView extends EntityTickView {
  actNode!: SceneNode;
  actDescLb!: RichText;
  actBtnChoose!: Button;
  actTimeLb!: Label;
  actCard1!: AssetDefaultComp;
  actCard2!: AssetDefaultComp;

  showId: number = RecruitType.RT_Normal;
  actId = NO_ACT;

  override onLoad(): void {
    super.onLoad();
    this.actBtnChoose.node.on('click', () => Global.open(SysDefine.RecruitSelected, this.actId));
    this.addTickEvent(this.showTime, this);
  }

  updateView(rcid: number): void {
    this.showId = rcid;
    this.actId = GameModel.inst.MActRecruitUp.curAid;
    this.actNode.active = rcid === RecruitType.RT_Legend && this.actId !== NO_ACT;
    if (!this.actNode.active) return;
    this.updateCards();
    this.showTime();
  }

  updateCards(): void {
    const { MActRecruitUp } = GameModel.inst;
    // After the start of a new activity its pairs are unknown until the server answers.
    const isKnown = MActRecruitUp.getAct(this.actId) !== undefined;
    for (const { node } of [this.actBtnChoose, this.actCard1, this.actCard2]) node.active = isKnown;
    if (!isKnown) return;
    this.actBtnChoose.node.active = MActRecruitUp.getRecruitUpTeamCfgs(this.actId).length > 1;
    const heroes = MActRecruitUp.getRecruitUpSelectCfg(this.actId)?.heroId ?? [];
    [this.actCard1, this.actCard2].forEach((card, i) => {
      const hero = heroes[i];
      card.node.active = hero !== undefined;
      if (hero === undefined) return;
      const info = Hero.genCard(ASSET.hero, hero, 1, SHOWN_STAR);
      renderAsset(card, info);
      onClickTipAsset(card, info);
    });
  }

  private showTime(): void {
    this.actTimeLb.text = GameModel.inst.MActRecruitUp.getCurRecruitUpTimeDesc();
  }
}
