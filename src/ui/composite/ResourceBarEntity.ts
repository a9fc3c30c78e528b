import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { AssetHelp } from '../../items/AssetHelper';
import { GameMgr } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { managers } from '../../framework/managers';
import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';
import type { DecBubble } from '../common/DecBubbleEntity';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { Red } from '../../navigation/Red';
import { energyRecovering, getEnergyDec, getEnergyDiffTime, isIslandEnergy } from '../../items/energy';
import type { UIResourceBarComp } from './UIResourceBarComp';

type Shows = (info: AssetInfo) => boolean;
const kinds =
  (...proIds: ASSET[]): Shows =>
  ({ proId }) =>
    proIds.includes(proId);

/** After which messages the player may have more or less of what a bar shows. */
const CHANGES = new Map<number, Shows>([
  ...[PSC.TaskInfo, PSC.PushTaskInfo, PSC.pushMoney].map((id) => [id, kinds(ASSET.point)] as const),
  ...[PSC.BraveTowerBat, PSC.BraveTowerInfo, PSC.BraveTowerComp].map(
    (id) => [id, kinds(ASSET.BTowerTicket)] as const,
  ),
  [PSC.getWallet, kinds(ASSET.coin, ASSET.diamond, ASSET.jjjf)],
  [PSC.pushAsset, () => true],
  [PSC.PushBeastIslandEnergy, isIslandEnergy],
  ...[PSC.HegemonyPushInfo, PSC.HegemonyInfo, PSC.HegemonyScsInfo, PSC.HegemonyAtk, PSC.HegemonyHpBuy].map(
    (id) => [id, kinds(ASSET.tili)] as const,
  ),
]);

/** How much the player has of one currency or item. */
@regClassNameSign('ResourceBarEntity')
export class ResourceBarEntity extends Entity<UIResourceBarComp> {
  override prefabPath = PathDefine.uiCommon.comp3.resourceBar_prefab;
  override isUnique = false;
  override isOcclusion = false;

  asset: AssetInfo | null = null;
  private leadsToMore = false;

  override onInit(): void {
    this.view.onClickIconCb = () => this.explain();
    // One that was filled while its screen was hidden keeps what it was told.
    this.setIsClick(this.leadsToMore);
  }

  updateInfo(asset: AssetInfo): this {
    this.asset = asset;
    // The tutorial finds it by what it counts.
    this.node.name = `resourceBar${asset.proId}`;
    return this.refresh();
  }

  /** Whether a tap leads to more of it. Diamonds are for sale only while buying is switched on. */
  setIsClick(on: boolean): this {
    this.leadsToMore = on;
    const kind = this.asset?.proId;
    this.view.redKey = kind === ASSET.coin ? Red.getRedName(Red.keys.finger) : '';
    this.view.isClick = on && (kind !== ASSET.diamond || managers.Switch.isReCharge);
    return this;
  }

  /** Whether it also shows how much there can be. */
  setIsMax(on: boolean): this {
    this.view.updateShowMax(on);
    return this;
  }

  refresh(): this {
    const { asset } = this;
    if (asset === null) return this;
    asset.num = AssetHelp.getAssetHas(asset.proId, asset.subId, 0);
    this.view.updateData(asset);
    return this;
  }

  @BindIdArray([...CHANGES.keys()])
  protected _onChange({ mId, code }: Message): void {
    if (code === 0 && this.asset && CHANGES.get(mId)!(this.asset)) this.refresh();
  }

  /** Tells how energy grows. Other things explain themselves elsewhere. */
  private explain(): void {
    if (!this.asset || !isIslandEnergy(this.asset)) return;
    const bubble: DecBubble = {
      arrowDir: 0,
      worldPos: this.view.icon.node.worldPosition,
      dec: getEnergyDec(),
    };
    if (energyRecovering()) bubble.intervalGetDecCb = describeGrowing;
    const screen = this.parent?.parent;
    if (screen) void GameMgr.inst.sendMsgToCreater(SysDefine.DecBubble, bubble, screen);
  }
}

function describeGrowing(): string {
  const text = getEnergyDec();
  if (getEnergyDiffTime() <= 0) void GameModel.inst.MBeastIsland.sendPushEnergy();
  return text;
}
