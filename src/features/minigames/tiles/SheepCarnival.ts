import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { BossRankRewardRow, CfgCionRewardRow } from '../../../base/tables';
import { UtilConfig } from '../../../framework/common/UtilConfig';
import { secondsNow } from '../../../models/serverClock';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { SystemOpen } from '../../../navigation/SystemOpen';
import { SheepBoard } from './SheepBoard';

/** State of a box in the carnival. */
export enum CarnieBoxState {
  ready = 0,
  taken = 1,
  locked = 2,
}

/** The player's carnival: its season, its points and the boxes that they open. */
export abstract class SheepCarnival extends SheepBoard {
  /** 1 once the current level was won; another victory is not needed. */
  sheepState = 0;
  /** Ids of the boxes that were claimed. */
  boxes: number[] = [];
  score = 100;
  seasonTsp = 10_000;
  maxScore = 500;
  /** The player has not opened the carnival since the login. */
  isClickRedPoint = true;

  getServerBoxState(id: number): number {
    return this.boxes.includes(id) ? 1 : 0;
  }

  getBoxState(id: number): CarnieBoxState {
    if (this.score < (this.getCfgCionreward(id)?.cost ?? Infinity)) return CarnieBoxState.locked;
    return this.getServerBoxState(id) === 1 ? CarnieBoxState.taken : CarnieBoxState.ready;
  }

  isRedPoint(): boolean {
    const isReady = this.getCfgCionrewardArr().some(
      ({ Id }) => this.getBoxState(Id) === CarnieBoxState.ready,
    );
    return isReady || (this.score < 1 && this.isClickRedPoint);
  }

  updateRedPoint(): void {
    light(Red.keys['system{0}'], this.isRedPoint(), [SysDefine.S97]);
  }

  setScore(points: number): void {
    this.score = points;
    this.updateRedPoint();
  }

  /** Seconds until the season ends. */
  getTime(): number {
    return Math.max(0, Math.floor(this.seasonTsp - secondsNow()));
  }

  isPassSheep(): boolean {
    return this.sheepState === 1;
  }

  isOpenSheep(showTip: boolean): boolean {
    return SystemOpen.checkSysOpen(SysDefine.S98, showTip);
  }

  getCfgCionreward(id: number): CfgCionRewardRow | undefined {
    return UtilConfig.getCfgItem(id, Ref.cfgCionReward, 'Id');
  }

  getCfgCionrewardArr(): readonly CfgCionRewardRow[] {
    return UtilConfig.getCfgArr(Ref.cfgCionReward) ?? [];
  }

  getCfgCarnieRewardArr(): readonly BossRankRewardRow[] {
    return UtilConfig.getCfgArr(Ref.CarnieReward) ?? [];
  }

  getCfgMatchrewardArr(): readonly BossRankRewardRow[] {
    return UtilConfig.getCfgArr(Ref.MatchReward) ?? [];
  }
}
