import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { type GiftSelector } from '../commerce/gifts/GiftDefine';
import { clock, Prefab } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { format } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { BindCheckSys, BindId, BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Tick } from '../../framework/ecs/Tick';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { ItemSubType } from '../../framework/hub/AssetDefine';
import {
  assetInfoCombine,
  AssetHelp,
  genAssetInfo,
  genAssetInfoAryByAssetItem,
} from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import { opensDuringEvent } from '../activities/opensDuringEvent';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { Rec } from '../../net/schema/fields';
import { RewardView } from '../../ui/common/RewardView';
import { ChickenRunHelper } from './ChickenRunHelper';
import type { ChickenRunMainView } from './ChickenRunMainView';
import { REVEAL } from './ChickenRunDivinEntity';
import { pitPath } from './pitPath';
import { goesBack } from './rules/race';

type Step = () => Promise<unknown> | void;

const RANDOM: Asset = [ASSET.item, ItemSubType.RandomDice, 1];
const SCIENCE: Asset = [ASSET.item, ItemSubType.ScienceDice, 1];
const BY_CHANCE = 0;
/** Milliseconds without a change of assets before the next change is shown at once. */
const CALM = 1000;
const AFTER_CARDS = 500;

const held = (asset: Asset): number => AssetHelp.getAssetHas(...asset);

/** The main screen of the chicken run: dice move a chicken around a ring of fields. */
@BindCheckSys(() => GameModel.inst.MChickenRun.getAllAids().length > 0)
@BindSys(SysDefine.S82)
@opensDuringEvent((aid: number) => aid)
@regClassNameSign('ChickenRunMainEntity')
export class ChickenRunMainEntity extends Entity<ChickenRunMainView, number> {
  override prefabPath = PathDefine.uiHead.chickenRun.chickenRunMain_prefab;
  private readonly _model = GameModel.inst.MChickenRun;
  private _actCfg!: ReturnType<typeof ChickenRunHelper.getActCfg>;
  private _actInfo: Rec<'ChickenRunInfo'> | undefined;
  private _mapCfgs: ReturnType<typeof ChickenRunHelper.getMapCfgs> = [];
  private _skipAni = false;
  /** Steps of the current roll that are still to be shown. */
  private _actions: Step[] = [];
  /** Continues the steps of a roll when the screen becomes visible again. */
  private _replayAction: (() => void) | null = null;
  private _preAssetChangeTime = 0;

  static override genDefaultParam(): number | undefined {
    return GameModel.inst.MChickenRun.getAllAids()[0];
  }

  override onLoadBefore(): void {
    this._mapCfgs = ChickenRunHelper.getMapCfgs(this.param);
    this.addResInfo(PathDefine.spineHead.head, Bundle);
    this.addResInfo(PathDefine.uiHead.chickenRun.chicken_prefab, Prefab);
    for (const kind of new Set(this._mapCfgs.map(({ type }) => type))) this.addResInfo(pitPath(kind), Prefab);
  }

  override onInit(): void {
    const { view, param: aid } = this;
    this._actCfg = ChickenRunHelper.getActCfg(aid);
    this._actInfo = this._model.getInfo(aid);
    view.onClickRandomDice = () => this.rollRandom();
    view.onClickScienceDice = () => this.rollScience();
    view.onClickAddRandomDice = () => Global.open(SysDefine.BuyRndDiceEntity, aid);
    view.onClickSkip = () => this.toggleSkip();
    const { type, parm, dice_random, dice_tech } = this._actCfg;
    void view.bannerSp.url(this, format(PathDefine.chickenRunImg, type));
    void view.bgSp.url(this, format(PathDefine.bigBg, parm));
    const [random, science] = [genAssetInfo(...dice_random, 1), genAssetInfo(...dice_tech, 1)];
    view.randomDiceNameLb.text = random.name;
    view.scienceDiceNameLb.text = science.name;
    void view.randomDiceSp.url(this, random.iconUrl);
    void view.scienceDiceSp.url(this, science.iconUrl);
    view.achRed.setRedFormatName(Red.keys['chickenRunAch{0}'], aid);
    view.giftRed.setRedFormatName(Red.keys['chickenRunGift{0}'], aid);
    view.setCd(this._model.getEndTime(aid), () => this.dispose());
  }

  override onEnter(): void {
    const { view, param: aid } = this;
    view.initMap(this._mapCfgs, this._actCfg);
    view.setChickenPos(this._actInfo?.pos || 1);
    this.refresh();
    const { useDiceAdds, selectBuffAdds } = this._model;
    void Global.showRewardView(merged(useDiceAdds, selectBuffAdds));
    if (this.hasCards) void this.openCards();
    void this._model.sendEnter(aid);
  }

  override onEnable(): void {
    const replay = this._replayAction;
    this._replayAction = null;
    replay?.();
  }

  private get hasCards(): boolean {
    return this._actInfo?.hasBuff === 1;
  }

  private refresh(): void {
    this.showDice();
    this.view.updateSkip(this._skipAni);
    this.view.updateMap(this._actInfo?.map ?? []);
    this.view.setBuffDes(this.param, this._actInfo?.buffid ?? 0);
  }

  private showDice(): void {
    this.view.updateDiceNum(held(RANDOM), held(SCIENCE));
  }

  // ---------------------------------------------------------------- ways to other screens

  protected _getSelfParam(): number {
    return this.param;
  }

  protected _canAchOpen(): boolean {
    return !this.isRunning;
  }

  protected _getGiftParam(): GiftSelector | undefined {
    return GameModel.inst.MGift.getGiftEnterData(SysDefine.S83)[0];
  }

  protected _canGiftOpen(): boolean {
    if (this.isRunning || !SystemOpen.checkSysOpen(SysDefine.S83, true, true)) return false;
    if (SystemOpen.checkSysOpen(SysDefine.S83)) return true;
    Global.showTipId(Strings.s3120365);
    return false;
  }

  private openCards(): Promise<Entity | null> {
    return GameMgr.inst.sendMsgToCreater(SysDefine.ChickenRunDivin, this.param);
  }

  // ---------------------------------------------------------------- taps

  private get isRunning(): boolean {
    return this._actions.length > 0;
  }

  /** Whether this die can be rolled now. The server refuses dice until the player has picked a card. */
  private canRoll(die: Asset): boolean {
    if (this.isRunning || this._model.isRolling) return false;
    if (this.hasCards) void this.openCards();
    else if (held(die) > 0) return true;
    else Global.open(SysDefine.AccessTip, die);
    return false;
  }

  private rollRandom(): void {
    if (this.canRoll(RANDOM)) void this._model.sendUseDice(this.param, BY_CHANCE);
  }

  private rollScience(): void {
    if (this.canRoll(SCIENCE)) Global.open(SysDefine.ChickenRunSciDice, this.param);
  }

  private toggleSkip(): void {
    if (this.isRunning) return;
    this._skipAni = !this._skipAni;
    this.view.updateSkip(this._skipAni);
  }

  // ---------------------------------------------------------------- messages

  @BindIdArray([PSC.getWallet, PSC.pushAsset])
  protected _onAssets({ code }: Message): void {
    if (code !== 0 || this.isRunning) return;
    const isCalm = clock.wallTime - this._preAssetChangeTime >= CALM;
    this._preAssetChangeTime = clock.wallTime;
    Tick.unschedule(this, this.showDiceLater);
    if (isCalm) this.showDice();
    else Tick.scheduleOnce(this, this.showDiceLater, 1);
  }

  private readonly showDiceLater = (): void => {
    if (!this.isRunning) this.showDice();
  };

  @BindId(PSC.ActChickenRunInfo)
  protected _onInfo({ code }: Message): void {
    if (code !== 0) return;
    this._actInfo = this._model.getInfo(this.param);
    // When a new day has begun, this brings its first reward.
    void this._model.sendEnter(this.param);
  }

  @BindId(PSC.ActChickenRunUsedice)
  protected _onUseDice({ code, sMsg }: Reply<PSC.ActChickenRunUsedice>): void {
    if (code === 0 && sMsg?.aid === this.param) this._useDice(sMsg.steps, sMsg.isRandom === 1);
  }

  @BindId(PSC.ActChickenRunSelectBuff)
  protected _onSelectBuff({ code, sMsg }: Reply<PSC.ActChickenRunSelectBuff>): void {
    if (code !== 0 || sMsg?.aid !== this.param) return;
    this.view.setBuffDes(this.param, sMsg.buffid);
    this.view.setChickenPos(sMsg.pos);
    Tick.scheduleOnce(this, this.showCardRewards, REVEAL);
  }

  /** Called when all three cards have been shown. */
  private readonly showCardRewards = (): void => {
    void Global.showRewardView(merged(this._model.selectBuffAdds));
  };

  @BindId(PSC.ActChickenRunEnter)
  protected _onEnterDay({ code, sMsg }: Reply<PSC.ActChickenRunEnter>): void {
    if (code !== 0 || !sMsg?.adds?.length) return;
    Global.open(SysDefine.ChickenRunDailyReward, genAssetInfoAryByAssetItem(sMsg.adds));
  }

  // ---------------------------------------------------------------- a roll

  private _useDice(steps: number, isRandom: boolean): void {
    const { view, param: aid } = this;
    const card = ChickenRunHelper.getBuffCfg(aid, this._model.getPreBuffId(aid) ?? 0);
    const isBack = card !== undefined && goesBack(card.id, steps);
    const pos = this._actInfo?.pos || 1;
    this._actions = [
      () => (isRandom ? view.playRndDice(steps, this._skipAni) : view.playSciDice(steps, this._skipAni)),
      () => {
        if (this._skipAni) return view.setChickenPos(pos);
        return isBack ? view.chickenBack(pos) : view.chickenForward(pos);
      },
      () => (isBack || this._skipAni ? undefined : view.playChickenAni('happy', false)),
      () => (this.hasCards ? this.dealCards() : this.showRewards()),
      () => view.playChickenAni('stand', true),
      () => this.refresh(),
      () => this.setClicks(true),
    ];
    this.setClicks(false);
    void this.run(this._actions);
  }

  private setClicks(on: boolean): void {
    this.view.setMapClick(on);
    this.view.setHelpClick(on);
  }

  /**
   * Runs the steps one after the other, each only while the screen is visible. A newer roll replaces the
   * remaining steps.
   */
  private async run(actions: Step[]): Promise<void> {
    while (actions.length > 0 && actions === this._actions) {
      if (!this.active) await new Promise<void>((resolve) => (this._replayAction = resolve));
      if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
      await actions[0]();
      if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
      actions.shift();
    }
  }

  private async dealCards(): Promise<void> {
    await this.openCards();
    await clock.sleep(AFTER_CARDS);
  }

  /** Resolves when the player has closed the rewards. */
  private async showRewards(): Promise<void> {
    const infos = genAssetInfoAryByAssetItem(this._model.useDiceAdds.shift());
    if (infos.length === 0) return;
    await new Promise<void>((resolve) => {
      let rewards: Entity | null = null;
      const end = (): void => {
        if (!IS_ENTITY_NULL_OR_DESTROY(this)) this.flyBadges(infos, rewards);
        resolve();
      };
      void Global.showRewardView(infos, end).then((screen) => (screen ? (rewards = screen) : resolve()));
    });
  }

  private flyBadges(infos: readonly AssetInfo[], rewards: Entity | null): void {
    const list = rewards?.view instanceof RewardView ? rewards.view.m_listLess : null;
    const nodes = list?.node.getComponent('List')?.content.children ?? [];
    const flys = infos.flatMap((info, i) =>
      info.proId === this._actCfg.badge[0]
        ? [
            {
              info,
              startWorldPos: nodes[i]?.worldPosition ?? { x: 0, y: 0 },
              endWorldPos: this.view.badgeMoveNode.worldPosition,
            },
          ]
        : [],
    );
    if (flys.length > 0) Global.showFlyIcon({ flys });
  }
}

/** Empties the queues of rewards and adds up equal items. */
const merged = (...queues: Rec<'AssetItem'>[][][]): AssetInfo[] =>
  assetInfoCombine(
    ...queues.flatMap((queue) => queue.splice(0).flatMap((items) => genAssetInfoAryByAssetItem(items))),
  );
