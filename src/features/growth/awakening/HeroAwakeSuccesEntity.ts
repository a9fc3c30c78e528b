import { PKey } from '../../../base/PKey';
import { SysDefine } from '../../../base/SysDefine';
import { HeroUtil } from '../../../battle/engine/formulas/HeroUtil';
import type { Label } from '../../../engine';
import { convertPower } from '../../../framework/common/shortNumbers';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { HeroHelper } from '../../heroes/HeroHelper';
import { renderAsset } from '../../../items/AssetHelper';
import { Hero } from '../../../items/builders';
import { GameModel } from '../../../models/GameModel';
import type { HeroAwakeSuccesUI } from './HeroAwakeSuccesUI';

/** Shows an awakened hero's values before and after the awakening. */
@BindSys(SysDefine.AwakeSucces)
@regClassNameSign('HeroAwakeSuccesEntity')
export class HeroAwakeSuccesEntity extends Entity<HeroAwakeSuccesUI, number> {
  override prefabPath = PathDefine.heroHead.heroStarUp.heroAwakeSucces_prefab;

  override onInit(): void {
    const { view } = this;
    const hero = Hero.genCardDetailWithEid(this.param);
    const star = hero.star ?? 0;
    const before = HeroHelper.inst.getPreHeroStar(star);
    renderAsset(view.curHero, hero);
    renderAsset(view.preHero, Hero.genCardDetailCustom(hero.subId, hero.lv as number, before));
    const { nextLvLb, nextPowerLb, nextHpLb, nextAtkLb, nextDefLb } = view;
    this.show(star, nextLvLb, nextPowerLb, nextHpLb, nextAtkLb, nextDefLb);
    const { preLvLb, prePowerLb, preHpLb, preAtkLb, preDefLb } = view;
    this.show(before, preLvLb, prePowerLb, preHpLb, preAtkLb, preDefLb);
    nextLvLb.node.parent!.active = nextLvLb.text !== preLvLb.text;
  }

  /** Writes the hero's values at a number of stars (in tenths). */
  private show(star: number, lv: Label, power: Label, hp: Label, attack: Label, defence: Label): void {
    const data = GameModel.inst.MHeroPower.getCustomPropDataWithEid(this.param, null, star);
    const values = data ? HeroUtil.makeHeroProperty(data) : [];
    lv.text = String(HeroHelper.inst.getMaxLv(star));
    power.text = convertPower(HeroUtil.calcHeroPowerByPVP(values));
    hp.text = String(values[PKey.maxHp] ?? 0);
    attack.text = String(values[PKey.damage] ?? 0);
    defence.text = String(values[PKey.phyDefence] ?? 0);
  }
}
