import type { Button, Label } from '../../engine';
import type { AssetShowList } from '../../items/AssetShowList';
import { ResultComp } from './ResultComp';
import { BattleDefaultOpt, type ResultRecord } from './ResultDefine';
import { ResultMgr } from './ResultMgr';

/** The base class of panels for a won battle, with buttons to go back and to go on */
export abstract class WonComp extends ResultComp {
  titleLb!: Label;
  infoLb!: Label;
  rewardList!: AssetShowList;
  leftBt!: Button;
  rightBt!: Button;
  protected param!: ResultRecord;

  override onLoad(): void {
    this.leftBt.node.on('click', () => this.leave(BattleDefaultOpt.non), this);
    this.rightBt.node.on('click', () => this.leave(BattleDefaultOpt.next), this);
  }

  private leave(__opt: BattleDefaultOpt): void {
    void ResultMgr.inst.closeListener(this.param, { __opt });
  }
}
