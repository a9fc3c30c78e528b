import { type Button, component, type Label, type Sprite } from '../../../engine';
import { Newest } from '../../../framework/common/Newest';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import { HelperManager } from '../../../ui/helpers/HelperManager';
import { placeText } from '../../../ui/helpers/Rank';
import { GameModel } from '../../../models/GameModel';
import type { AddPrefabComp } from '../../../ui/systems/AddPrefabComp';
import { UIArenaMergeRankTop } from './UIArenaMergeRankTop';
import { UIArenaMergeTaskBox } from './UIArenaMergeTaskBox';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeMain': UIArenaMergeMain;
  }
}

/** The player's grade, his daily chests, and the first three players of the season. */
@component('arenaMerge/UIArenaMergeMain')
export class UIArenaMergeMain extends EntityTickView {
  rankTopNode!: AddPrefabComp;
  taskBoxNode!: AddPrefabComp;
  timeLb!: Label;
  score!: Label;
  gradeName!: Sprite;
  gradeIcon!: Sprite;
  battleNum!: Label;
  rankNum!: Label;
  btnGrade!: Button;
  btnMatch!: Button;
  btnEmbattle!: Button;
  btnRank!: Button;
  btnReward!: Button;
  btnRecord!: Button;

  onClickGrade: () => void = () => {};
  onClickMatch: () => void = () => {};
  onClickEmbattle: () => void = () => {};
  onClickRank: () => void = () => {};
  onClickReward: () => void = () => {};
  onClickRecord: () => void = () => {};

  private left = 0;
  private top: UIArenaMergeRankTop | null = null;
  private boxes: UIArenaMergeTaskBox | null = null;
  private readonly places = new Newest(this);
  private readonly own = new Newest(this);

  override onLoad(): void {
    super.onLoad();
    this.btnGrade.node.on('click', () => this.onClickGrade(), this);
    this.btnMatch.node.on('click', () => this.onClickMatch(), this);
    this.btnEmbattle.node.on('click', () => this.onClickEmbattle(), this);
    this.btnRank.node.on('click', () => this.onClickRank(), this);
    this.btnReward.node.on('click', () => this.onClickReward(), this);
    this.btnRecord.node.on('click', () => this.onClickRecord(), this);
    this.addTickEvent(this.tick, this, 1);
  }

  override start(): void {
    void this.rankTopNode.addView(null, this, (node) => {
      this.top = node.getComponent(UIArenaMergeRankTop);
      void this.updateTop();
    });
    void this.taskBoxNode.addView(null, this, (node) => {
      this.boxes = node.getComponent(UIArenaMergeTaskBox);
      this.updateTaskBox();
    });
  }

  /** Sets the seconds that are left of the season. */
  updateTime(left: number): void {
    this.left = left;
    this.tick();
  }

  private tick(): void {
    const { onTimeStyle, style } = HelperManager.Time;
    // Ticks pause while another screen covers this one and while the phone sleeps.
    if (this.left > 0) this.left = Math.max(GameModel.inst.MArenaMerge.getTimeData(), 0);
    this.timeLb.text = this.left === 0 ? '' : onTimeStyle(this.left, style.DDHH_HHMMSS);
  }

  updateData(): void {
    const { MArenaMerge } = GameModel.inst;
    this.updateTaskBox();
    void this.updateTop();
    this.score.text = String(MArenaMerge.getScroe());
    void this.gradeName.url(this, MArenaMerge.getGradeName());
    void this.gradeIcon.url(this, MArenaMerge.getGradeIcon());
    this.battleNum.text = MArenaMerge.getBattleNumInfo();
    void this.showRank();
  }

  updateTaskBox(): void {
    this.boxes?.updateData();
  }

  async updateTop(): Promise<void> {
    if (!this.top) return;
    const isNewest = this.places.begin();
    const { MArenaMerge } = GameModel.inst;
    const places = await MArenaMerge.getTopRankData(0, 3, MArenaMerge.getSeasonId());
    if (isNewest()) this.top.updateData(places);
  }

  private async showRank(): Promise<void> {
    const isNewest = this.own.begin();
    const rank = await GameModel.inst.MArenaMerge.getRank();
    if (isNewest()) this.rankNum.text = placeText(rank);
  }
}
