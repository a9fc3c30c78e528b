import { ASSET } from '../base/ASSET';
import { CALLED_STAR } from '../base/ItemDefine';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { GameMgr } from '../framework/hub/GameMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { ItemSubType } from '../framework/hub/AssetDefine';
import type { AssetSelectUI } from './AssetSelectUI';
import { getCountryUrl, getIconQualityBgUrl } from './builders/heroLooks';
import { genRecord } from './builders/RecordBase';

/** Lets the player choose the country of the hero that an item summons. */
@BindSys(SysDefine.AssetSelect)
@regClassNameSign('AssetSelectEntity')
export class AssetSelectEntity extends Entity<AssetSelectUI, readonly number[]> {
  override prefabPath = PathDefine.uiHead.bag.assetSelect_prefab;

  override onInit(): void {
    const { view, param } = this;
    view.onRender(param.map(anyHeroOf));
    view.onClickUse = (index) => {
      const data = { proId: ASSET.item, subId: ItemSubType.CountryHero, num: 1, v: 0, param: index + 1 };
      void GameMgr.inst.sendMsgToServer(PSC.useAsset, { data });
      this.dispose();
    };
  }
}

const anyHeroOf = (country: number) =>
  genRecord({
    proId: ASSET.hero,
    subId: 0,
    num: 0,
    name: '',
    dec: '',
    quality: 1,
    star: CALLED_STAR,
    card: false,
    bgUrl: getIconQualityBgUrl(CALLED_STAR),
    iconUrl: PathDefine.defaultHeroIcon,
    country,
    countryUrl: getCountryUrl(country),
    atkType: 0,
    atkTypeUrl: '',
  });
