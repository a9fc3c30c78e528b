import { type Button, component, type Label, type SceneNode, SizeMode, Sprite } from '../../engine';
import { formats } from '../../framework/common/format';
import { recoverUseNode } from '../../framework/common/reuse';
import { getUINode } from '../../framework/common/uiNodes';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { StateView } from '../../ui/display/StateView';
import { BattleResult, BattleStyle } from '../engine/defs/DuelEnums';
import type { LostWay } from './LostWay';
import { ResultComp } from './ResultComp';
import { BattleDefaultOpt, type EndedBattle, type ResultRecord } from './ResultDefine';
import { ResultMgr } from './ResultMgr';

declare global {
  interface Components {
    LostComp: LostComp;
  }
}

const HAS_RETRY: readonly BattleStyle[] = [BattleStyle.defalut, BattleStyle.abyss, BattleStyle.pvpPagoda];
const ROUND = { width: 92, height: 114 };
const ROUND_PICTURES: Readonly<Record<number, string>> = {
  [BattleResult.Win]: 'js_dwzk_01',
  [BattleResult.Lose]: 'js_dwzk_02',
};

/** The panel of a lost battle: ways to get stronger, or the results of the rounds */
@component('LostComp')
export class LostComp extends ResultComp {
  /** 0 for a fight, 1 for a replay */
  replayState!: StateView;
  /** 0 when the battle can be fought again, else 1. */
  buttonState!: StateView;
  titleLb!: Label;
  infoLb!: Label;
  resultRecNode!: SceneNode;
  leftBt!: Button;
  rightBt!: Button;
  uiLostWay!: LostWay;
  private param!: ResultRecord;

  override onLoad(): void {
    this.leftBt.node.on('click', () => this.leave(BattleDefaultOpt.non), this);
    this.rightBt.node.on('click', () => this.leave(BattleDefaultOpt.restart), this);
  }

  private leave(__opt: BattleDefaultOpt): void {
    void ResultMgr.inst.closeListener(this.param, { __opt });
  }

  override setParams(record: ResultRecord): void {
    this.param = record;
    this.replayState.CurState = Number(record.isReplay);
    this.buttonState.CurState = Number(record.isReplay || !HAS_RETRY.includes(record.type));
    if (record.isReplay) return;
    this.titleLb.text = ResultMgr.inst.getTitleName(record);
    this.infoLb.text = ResultMgr.inst.getInfo(record);
    const rounds = record.param.otherData?.totalRound ?? 0;
    this.uiLostWay.node.active = rounds <= 1;
    if (rounds > 1) this.showRounds(record.param, rounds);
    else this.uiLostWay.setLostWay();
  }

  private showRounds({ resultRec = [] }: EndedBattle, rounds: number): void {
    const show = (node: SceneNode, i: number): void => {
      const picture = ROUND_PICTURES[resultRec[i] ?? 0] ?? 'js_dwzk_03';
      void node.getComponent(Sprite)?.url(this, formats(PathDefine.duelResultImg, picture));
    };
    recoverUseNode(this.resultRecNode, rounds, show, () => {
      const node = getUINode('round');
      node.addComponent(Sprite).sizeMode = SizeMode.CUSTOM;
      node.setSize(ROUND.width, ROUND.height);
      this.resultRecNode.addChild(node);
      return node;
    });
  }
}
