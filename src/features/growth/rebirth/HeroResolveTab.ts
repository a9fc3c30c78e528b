import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Message } from '../../../framework/ecs/Message';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { askAboutLoss, isFighter, type Worry } from '../../heroes/askAboutLoss';
import { BaseError } from '../../../ui/common/BaseError';
import type { HeroChoice } from '../../heroes/giveBack';
import { type CountryType, RESOLVE_AUTO_STARS, RESOLVE_MAX_NUM } from '../../heroes/HeroDefine';
import { HeroHelper } from '../../heroes/HeroHelper';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { GameModel } from '../../../models/GameModel';
import { ShopType } from '../../commerce/ShopDefine';
import { GiveBackTab, HERO_CHANGES } from './GiveBackTab';
import type { HeroResolveTabUI } from './HeroResolveTabUI';

/** Dissolves several heroes at once into essence and refunds what was spent on them. */
@BindSys(SysDefine.HeroResolveTab)
@regClassNameSign('HeroResolveTab')
export class HeroResolveTab extends GiveBackTab<HeroResolveTabUI> {
  override prefabPath = PathDefine.heroHead.optTabs.heroResolveTab_prefab;
  override isOcclusion = false;
  /** Chosen heroes by place; null where a place is free. */
  private slots: (AssetInfo | null)[] = [];

  override onInit(): void {
    const { view } = this;
    view.makeTargets(RESOLVE_MAX_NUM);
    view.targetRenderer = (item, i) => {
      const info = this.slots[i];
      item.active = Boolean(info);
      if (info) renderAsset(item, info);
    };
    view.targetSelecter = (i) => {
      if (!this.slots[i]) return Global.showTipId(Strings.s200381);
      this.slots[i] = null;
      this.updateAll();
    };
    view.clickShop = () => Global.open(SysDefine.S13, [ShopType.HeroSoulShop]);
    view.clickAuto = () => this.chooseWeak();
    view.clickResolve = () => this.resolve();
    super.onInit();
  }

  protected override getChoices(country: CountryType): HeroChoice[] {
    return HeroHelper.inst.getResolveHeros(country, this.slots);
  }

  protected override getRewards(): AssetInfo[] {
    return HeroHelper.inst.getResolveReward(this.slots);
  }

  protected override isChosen(eid: number): boolean {
    return this.slots.some((info) => info?.eid === eid);
  }

  protected override clearChoice(): void {
    this.slots = Array.from({ length: RESOLVE_MAX_NUM }, () => null);
  }

  protected override showCounts(listed: number, owned: number): void {
    this.view.updateCur(listed).updateMax(owned);
  }

  protected override drawChoice(): void {
    this.view.upState.CurState = this.slots.some(Boolean) ? 1 : 0;
    this.view.updateTarget();
  }

  protected override tapHero({ info, err }: HeroChoice): void {
    const at = this.slots.findIndex((other) => other?.eid === info.eid);
    if (at >= 0) this.slots[at] = null;
    else if (err === BaseError.None) this.slots[this.slots.indexOf(null)] = info;
    else HeroHelper.inst.showBaseErrorTips(info.eid!, err);
    this.updateAll();
  }

  /** Fills the places with weak heroes; considers only the first ones of the list. */
  private chooseWeak(): void {
    if (this.heroes.length === 0) return;
    if (this.slots.every(Boolean)) return Global.showTipId(Strings.s200383);
    const free = this.heroes.slice(0, RESOLVE_MAX_NUM).filter(({ err }) => err === BaseError.None);
    if (free.length === 0) return Global.showTipId(Strings.s200378);
    const weak = free.filter(({ info }) => RESOLVE_AUTO_STARS.includes(info.star!));
    if (weak.length === 0) return Global.showTipId(Strings.s200396);
    this.slots = this.slots.map((_, i) => weak[i]?.info ?? null);
    this.updateAll();
  }

  private resolve(): void {
    const going = this.slots.filter((info) => info !== null);
    if (going.length === 0) return Global.showTipId(Strings.s200381);
    const { MHero } = GameModel.inst;
    const raised = going.filter((info) => !isFighter(info) && MHero.getHeroLv(info.eid!) > 1);
    const worries: Worry[] = [
      [Strings.s200040, going.filter(isFighter)],
      [Strings.s200041, raised],
    ];
    askAboutLoss(worries, () => void MHero.sendHeroResolve(going.map(({ eid }) => eid!)));
  }

  @BindIdArray(HERO_CHANGES)
  protected _onChange({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
