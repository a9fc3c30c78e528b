import type { Asset, ChickenRunConfigRow, ChickenRunMapRow } from '../../base/tables';
import type { Button, Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfo, getAssetClickTipFunc } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

/** A field of the ring. Each kind of field has its own subclass. */
export abstract class BaseChickenRunPit extends BaseComponent {
  bgSp!: Sprite;
  btn!: Button;
  icon: SpriteLoader | null = null;

  protected _mapCfg!: ChickenRunMapRow;
  protected _actCfg!: ChickenRunConfigRow;
  /** The item that a tap on the field explains. */
  private info?: AssetInfo;

  override onLoad(): void {
    this.btn.node.on('click', () => getAssetClickTipFunc(this.info)?.(), this);
  }

  get cfgId(): number {
    return this._mapCfg.id;
  }

  initView(map: ChickenRunMapRow, act: ChickenRunConfigRow): void {
    this._mapCfg = map;
    this._actCfg = act;
    void this.bgSp.url(this, format(PathDefine.chickenRunImg, act[map.paint]));
    this._onInitView();
  }

  updateLv(level: number): void {
    this._onUpdateLv(level);
  }

  protected _onInitView(): void {}
  protected _onUpdateLv(_level: number): void {}

  protected showAsset(...asset: Asset): AssetInfo {
    this.info = genAssetInfo(...asset);
    void this.icon?.url(this, this.info.iconUrl);
    return this.info;
  }
}
