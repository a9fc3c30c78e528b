import { component, type Label, type Sprite } from '../../../engine';
import { format } from '../../../framework/common/format';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { SkeletonComponent } from '../../../ui/skeleton/SkeletonComponent';
import { SkeletonHelper } from '../../../ui/skeleton/SkeletonHelper';
import type { Champion } from './ArenaPeakDefine';
import type { UIArenaPeakGradeNo } from './UIArenaPeakGradeNo';
import type { UIArenaPeakPower } from './UIArenaPeakPower';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakBaZhuItem': UIArenaPeakBaZhuItem;
  }
}

const SCALE = 1.2;
const STAR = 1;

/** One of the first three players of a season, with his score and hero at that time. */
@component('arenaPeak/UIArenaPeakBaZhuItem')
export class UIArenaPeakBaZhuItem extends BaseComponent {
  rank!: Sprite;
  uiGrade!: UIArenaPeakGradeNo;
  heroSkel!: SkeletonComponent;
  uiPower!: UIArenaPeakPower;
  nameName!: Label;
  serverName!: Label;

  updateData(champion: Champion | undefined): void {
    this.node.active = champion !== undefined;
    if (!champion) return;
    const { power, name, sn, rank, grade, lv, heroId } = champion;
    this.uiPower.updateData(power);
    this.nameName.text = name;
    this.serverName.text = sn;
    void this.rank.url(this, format(PathDefine.peakChampion, rank));
    this.uiGrade.updateData(GameModel.inst.MArenaPeak.getGradeData(grade, lv));
    if (heroId === 0) return;
    this.heroSkel.node.active = true;
    this.heroSkel.setScale(SCALE, SCALE);
    void this.heroSkel.createSkel(SkeletonHelper.inst.getHeroSkel(heroId, STAR));
  }
}
