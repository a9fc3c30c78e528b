import { SysDefine } from '../../base/SysDefine';
import { Color, tween } from '../../engine';
import { format } from '../../framework/common/format';
import { Newest } from '../../framework/common/Newest';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { WarShop } from './ModelWar';
import { WarCityItem } from './WarCityItem';
import { WarHelper } from './WarHelper';

const NO_LEVEL = 8;
/** Seconds in which a new flag rises. */
const RISE = 0.22;
const COLOURS = {
  own: Color.parse('#FFFFFF'),
  stronger: Color.parse('#FF6B6B'),
  weaker: Color.parse('#4FFA3F'),
  even: Color.parse('#F47300'),
} as const;

/** Compares the holder's power with the player's; decides the colour of the holder's name. */
export function classOf({ owner, defPower }: Pick<WarShop, 'owner' | 'defPower'>): keyof typeof COLOURS {
  const { playerId, power } = GameModel.inst.MRole;
  const { POWER_DIFF_VAL } = WarHelper.inst;
  if (owner === playerId) return 'own';
  if (defPower - power > POWER_DIFF_VAL) return 'stronger';
  return power - defPower > POWER_DIFF_VAL ? 'weaker' : 'even';
}

/** A workshop on the map: its level, its holder, and whether it is protected or weakened. */
@BindSys(SysDefine.WarCityItem)
@regClassNameSign('WarCityItemEntity')
@regInterfaceSign('IS_IUpdate')
export class WarCityItemEntity extends Entity<WarCityItem> {
  override prefabPath = PathDefine.uiHead.warGame.warItem_prefab;
  override isUnique = false;
  override isOcclusion = false;

  private wsId = 0;
  private warData: WarShop | undefined;
  private isTiming = false;
  private isCovered: boolean | undefined;
  private readonly holders = new Newest(this);

  override onInit(): void {
    this.view.btnArea.node.on('click', () => WarHelper.inst.openWar(this.wsId), this);
  }

  updateCityInfo(wsId: number): void {
    const { MWar, MRole } = GameModel.inst;
    const isSame = wsId === this.wsId;
    this.wsId = wsId;
    const shop = MWar.getWarDataByWsId(wsId);
    const kind = shop && MWar.getCityCfg(shop.cfgId);
    if (!shop || !kind) return;
    this.warData = shop;
    const { view } = this;
    const level = kind.level ?? 'sp';
    void view.cityIcon.url(this, format(PathDefine.warCityLevelIcon, level));
    view.levelLb.text = String(level);
    view.btnArea.CurState = kind.level ?? NO_LEVEL;
    const side = !shop.owner ? 0 : shop.owner === MRole.playerId ? 1 : 2;
    if (isSame && side !== view.flag.CurState) this.raiseFlag();
    view.flag.CurState = side;
    void this.showHolder(shop);
    this.place(shop, kind.iconScale);
    this.isTiming = true;
    this.showTimes();
  }

  /** Plays when the workshop changes hands while the player looks at the map. */
  private raiseFlag(): void {
    const flag = this.view.flag.node.find('flag')!;
    flag.scaleY = 0;
    tween(flag).to(RISE, { scaleY: 1 }, 'backOut').start();
  }

  private async showHolder(shop: WarShop): Promise<void> {
    const { nameParent, nameLb } = this.view;
    const isNewest = this.holders.begin();
    nameParent.active = shop.owner > 0;
    if (!shop.owner) return;
    nameLb.color = COLOURS[classOf(shop)];
    const { MPInfo } = GameModel.inst;
    nameLb.text = UtilUI.getPlayerName(MPInfo.getPlayerInfo(shop.owner));
    const intro = await MPInfo.getPlayerIntro(shop.owner);
    if (isNewest()) nameLb.text = UtilUI.getPlayerName(intro);
  }

  private place({ mapId, cfgId, xy }: WarShop, scale: number): void {
    const map = GameModel.inst.MWar.getMapCfg(mapId);
    const places = cfgId === WarHelper.inst.SPECIAL_WAR_ID ? map?.positionArraySp : map?.positionArray;
    const [x = 0, y = 0] = places?.[xy] ?? [];
    this.node.setPosition(x, y);
    this.node.setScale(scale / 100);
  }

  playInitAni(): void {
    this.view.initAni.play();
  }

  update(): void {
    if (this.isTiming) this.showTimes();
  }

  private showTimes(): void {
    const { view, wsId } = this;
    const helper = WarHelper.inst;
    this.isTiming = (this.warData?.owner ?? 0) > 0;
    const at = this.isTiming ? helper.getPowerDebuffIndex(wsId) : -1;
    view.powerDownParent.active = at >= 0;
    if (at >= 0) view.powerDown.text = `-${GameModel.inst.MWar.getParamCfg().tired[at]}%`;
    this.cover(this.isTiming && helper.getProtectiveCoverTime(wsId) > 0);
  }

  private cover(on: boolean): void {
    if (on === this.isCovered) return;
    this.isCovered = on;
    const { zhaoAni } = this.view;
    zhaoAni.node.active = on;
    if (on) zhaoAni.play();
    else zhaoAni.stop();
  }
}
