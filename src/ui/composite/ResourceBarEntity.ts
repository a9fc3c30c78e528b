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

/** Server messages after which an amount on a bar may have changed, each with a test for the bars concerned. */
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

/** Shows how much the player has of one currency or item. */
@regClassNameSign('ResourceBarEntity')
export class ResourceBarEntity extends Entity<UIResourceBarComp> {
  override prefabPath = PathDefine.uiCommon.comp3.resourceBar_prefab;
  override isUnique = false;
  override isOcclusion = false;

  asset: AssetInfo | null = null;
  private leadsToMore = false;

  override onInit(): void {
    this.view.onClickIconCb = () => this.explain();
    // `setIsClick` may have been called while the screen was hidden, before the view existed.
    this.setIsClick(this.leadsToMore);
  }

  updateInfo(asset: AssetInfo): this {
    this.asset = asset;
    // The tutorial finds a bar by this name.
    this.node.name = `resourceBar${asset.proId}`;
    return this.refresh();
  }

  /** Whether a tap opens a way to get more. For diamonds only while purchases are switched on. */
  setIsClick(on: boolean): this {
    this.leadsToMore = on;
    const kind = this.asset?.proId;
    this.view.redKey = kind === ASSET.coin ? Red.getRedName(Red.keys.finger) : '';
    this.view.isClick = on && (kind !== ASSET.diamond || managers.Switch.isReCharge);
    return this;
  }

  /** Whether the bar also shows the maximum. */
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

  /** Explains how energy recovers. Other items have their own explanation. */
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
  if (energyRecovering() && getEnergyDiffTime() <= 0) void GameModel.inst.MBeastIsland.sendPushEnergy();
  return text;
}
