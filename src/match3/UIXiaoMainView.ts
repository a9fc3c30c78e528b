import {
  type Button,
  type Component,
  component,
  type Graphics,
  type Label,
  type Point,
  type SceneNode,
  type SceneTouch,
  type Sprite,
  type Toggle,
} from '../engine';
import { ConfigEnum } from '../base/ConfigEnum';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { formats } from '../framework/common/format';
import { TextLanguage } from '../framework/common/TextLanguage';
import { setLabel } from '../framework/common/setLabel';
import { Strings } from '../framework/common/Strings';
import type { Entity } from '../framework/ecs/Entity';
import { EntityTickView } from '../framework/ecs/EntityTickView';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { UtilUI } from '../ui/composite/UtilUI';
import type { AddPrefabComp } from '../ui/systems/AddPrefabComp';
import { BattleStyle } from '../battle/engine/defs/DuelEnums';
import type { BraveTowerTagData } from './board/XDefine';
import { type FingerHandler, FingerTipEntity } from './FingerTipEntity';
import { ArenaClock } from './screen/ArenaClock';
import { AimingLine } from './screen/AimingLine';
import { type BoardWidgets, widgetsOf } from './screen/boardWidgets';
import { PowerQueue } from './screen/PowerQueue';
import { initQuickBattle } from './screen/quickBattle';
import type { TouchKind } from './screen/touches';
import type { UIBattleNode } from './UIBattleNode';
import type { UIDuelHeroInfo } from './UIDuelHeroInfo';
import type { UIGuideTipView } from './panels/UIGuideTipView';
import type { UILastStep } from './UILastStep';
import type { UIWeaponContent } from './weapons/UIWeaponContent';
import type { ArenaMergeRound, UIXiaoArenaMergeTitle } from './UIXiaoArenaMergeTitle';
import type { UIXiaoBtnNode } from './UIXiaoBtnNode';
import type { UIXiaoStep } from './UIXiaoStep';
import { XiaoComboAnim } from './XiaoComboAnim';
import { XiaoData } from './XiaoData';
import { XiaoDrawLineAreaView } from './XiaoDrawLineAreaView';
import type { XiaoMainParam } from './XiaoMainEntity';
import { GUIDES } from './XiaoViewData';

declare global {
  interface Components {
    'xiaoXiao/UIXiaoMainView': UIXiaoMainView;
  }
}

const ARENA_WAITS = Strings.s2460022;
/**
 * Height above the board's middle of a speech bubble that must not cover the displays of the power and of the moves
 * left.
 */
const ABOVE_RIM = 530;
const ORGAN_GUIDE = 103;

interface Hint {
  spos: Point;
  epos: Point;
  xiaoData: readonly Point[];
  otherPos?: readonly Point[];
}

/** The panel beside the board of the brave tower. */
interface TowerPanel extends Component {
  updateData(entries: readonly BraveTowerTagData[]): void;
}

/** The panel above the board of a ruin. */
interface RuinPanel extends Component {
  initView(families: readonly number[]): void;
  updateData(piece: number, level: number): void;
  /** World positions of the icons that pieces fly to. */
  getIconPos(): Point[];
}

/**
 * The layers of the board and the widgets around it. The kind of battle decides which widgets there are.
 * They are loaded when needed; data for a widget that is still loading is kept here until then.
 */
@component('xiaoXiao/UIXiaoMainView')
export class UIXiaoMainView extends EntityTickView {
  xiaoBg!: Sprite;
  /** The board's area. A piece dropped outside goes to the fight. */
  xiaoNode!: SceneNode;
  bgNode!: SceneNode;
  comboNode!: SceneNode;
  gridBgNode!: SceneNode;
  /** As large as all cells together. */
  gridNode!: SceneNode;
  heroNode!: SceneNode;
  animNode!: SceneNode;
  drawLineNode!: SceneNode;
  /** Darkens the pieces below it. */
  alphaNode!: Graphics;
  weaponActionNode!: SceneNode;
  uiXiaoStep!: UIXiaoStep;
  tipSp!: Sprite;
  addPrefab!: AddPrefabComp;
  addXiaoArenaMergePrefab!: AddPrefabComp;
  addPrefabDuelHeroInfo!: AddPrefabComp;
  addLastAnim!: AddPrefabComp;
  addGuideNode!: AddPrefabComp;
  addWeaponNode!: AddPrefabComp;
  addWeaponHandNode!: AddPrefabComp;
  addBattleNode!: AddPrefabComp;
  addRuinExplorersNode!: AddPrefabComp;
  addBraveTowerNode!: AddPrefabComp;
  texingNode!: Button;
  ADButton!: Button;
  greyNode!: SceneNode;
  greyTips!: Label;
  quickDuelNode!: SceneNode;
  quickDuelToggle!: Toggle;
  ememySNode!: SceneNode;
  ememyENode!: SceneNode;
  v_btn_auto!: Button;
  v_node_auto_tips!: SceneNode;
  v_node_battle!: SceneNode;

  // Set by the board's screen: what happens when the player acts.
  getParam: () => XiaoMainParam | null | undefined = () => undefined;
  initGuideEnable: (on: boolean, passId: number) => void = () => {};
  openGuideTool: () => void = () => {};
  updateGuideStep: () => void = () => {};
  /** Merged arena: called when the time of the round is up. */
  notifiStartDuel: () => void = () => {};
  onClickBack: () => void = () => {};
  onClickUpLoadError: () => void = () => {};
  onClickAD: () => void = () => {};
  onAutoXiao: () => void = () => {};
  onAutoXiaoByTq: () => void = () => {};
  onClickTs: () => void = () => {};
  onClickCloseView: () => void = () => {};
  onClickShowTXInfo: () => void = () => {};
  showWeaponHandCallBack: (slot: number, kind: TouchKind, touch: SceneTouch) => boolean = () => false;
  showDuelHeroInfoComplete: (place: Point) => void = () => {};
  showRuinExplorersInfo: (places: Point[]) => void = () => {};
  tickUpdate: (dt: number) => void = () => {};
  updateTick: () => void = () => {};

  uiXiaoBtnNode: UIXiaoBtnNode | null = null;
  uiXiaoArenaMergeTitle: UIXiaoArenaMergeTitle | null = null;
  duelHeroInfo: UIDuelHeroInfo | null = null;
  uiLastStep: UILastStep | null = null;
  _guideNode: UIGuideTipView | null = null;
  weaponContent: UIWeaponContent | null = null;
  uiBattleNode: UIBattleNode | null = null;
  uiRuinExplorers: RuinPanel | null = null;
  uiBraveTowerInfo: TowerPanel | null = null;
  _fingerView: FingerTipEntity | null = null;
  _comboView: XiaoComboAnim | null = null;
  _drawLineAreaView: XiaoDrawLineAreaView | null = null;

  /** The number of moves shown last; -1 before the first time. */
  showStep = -1;
  /** End of the round, as server time in seconds. */
  endTime = 0;
  ememyStep = 0;
  greyTipsText = '';
  greyNodeState = false;
  private _xiaoTypeData!: BoardWidgets;
  private _xiaoMergeTitleData: ArenaMergeRound | null = null;
  private readonly battleSelfAnim = new PowerQueue(this);
  private readonly arenaClock = new ArenaClock(this);
  private readonly aimingLine = new AimingLine(this);
  private _enemyBattleNum = 0;
  private _tempDuelHeroInfo: number[] = [];
  private _braveTowerData: readonly BraveTowerTagData[] | null = null;
  private _fingerData: Hint | null = null;
  private guideTip: { show: boolean; place?: Point; text: string } = { show: false, text: '' };
  private _tickTime = 0;
  private _startTick = false;

  // ---------------------------------------------------------------- set-up

  /** Builds what depends on the board's input, so `getParam` must be set before. */
  initData(): void {
    this.drawVeil();
    const param = this.getParam();
    if (!param) return;
    const { duelType, duelCustomData } = param;
    const widgets = (this._xiaoTypeData = widgetsOf(duelType, duelCustomData));
    if (widgets.battleInfoNode) this.add(this.addBattleNode, 'xiaoXiao/UIBattleNode', this.battleAdded);
    if (widgets.ruinExplorersNode)
      this.add(this.addRuinExplorersNode, 'xiaoXiao/UIRuinExplorersInfo', this.ruinAdded);
    this.ADButton.node.active = widgets.adBtn;
    this.ADButton.node.on('click', () => this.onClickAD(), this);
    this.texingNode.node.active = widgets.shaPanTx;
    this.texingNode.node.on('click', () => this.onClickShowTXInfo(), this);
    this.v_btn_auto.node.on('click', () => this.onAutoXiaoByTq(), this);
    this.startGuides(duelType, duelCustomData);
    initQuickBattle(this, widgets.showJumpDuel, duelCustomData);
  }

  private startGuides(duelType: BattleStyle, passId: number): void {
    const isCampaign = duelType === BattleStyle.defalut;
    const isGuided = isCampaign && passId in GUIDES;
    if (isGuided) this.add(this.addGuideNode, 'xiaoXiao/UIGuideTipView', this.guideAdded);
    this.initGuideEnable(isGuided, passId);
    if (isCampaign && passId === ORGAN_GUIDE) this.openGuideTool();
  }

  private drawVeil(): void {
    const { alphaNode } = this;
    const { width, height } = alphaNode.node;
    alphaNode.clear();
    alphaNode.rect(-width / 2, -height / 2, width, height);
    alphaNode.fill();
    alphaNode.node.active = false;
  }

  /** Loads a widget, only once, and passes its component to `then`. */
  private async add<Name extends keyof Components>(
    holder: AddPrefabComp,
    name: Name,
    then: (this: this, part: Components[Name]) => void,
  ): Promise<void> {
    await holder.addView(null, this, (node) => {
      const part = node.getComponent(name);
      if (part) then.call(this, part);
    });
  }

  // ---------------------------------------------------------------- clocks

  set tickEnable(on: boolean) {
    this._startTick = on;
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this._startTick) return;
    this.tickUpdate(dt);
    this._tickTime += dt;
    if (this._tickTime <= 1) return;
    this.updateTick();
    this._tickTime -= 1;
  }

  // ---------------------------------------------------------------- when the board is shown

  async showBtn(shown: boolean): Promise<void> {
    if (!this._xiaoTypeData?.topBtnsNode) return;
    this.addPrefab.node.active = shown;
    if (shown) await this.add(this.addPrefab, 'xiaoXiao/UIXiaoBtnNode', this.buttonsAdded);
  }

  private buttonsAdded(bar: UIXiaoBtnNode): void {
    this.uiXiaoBtnNode = bar;
    const { btnReset, btnError, btnAuto, btnAuto2, btnTs, btnClose } = bar;
    btnReset.node.on('click', () => this.onClickBack(), this);
    btnError.node.on('click', () => this.onClickUpLoadError(), this);
    btnAuto.node.on('click', () => this.onAutoXiao(), this);
    btnAuto2.node.on('click', () => this.onAutoXiaoByTq(), this);
    btnTs.node.on('click', () => this.onClickTs(), this);
    btnClose.node.on('click', () => this.onClickCloseView(), this);
    btnClose.node.active = this._xiaoTypeData.showExitBtn;
    btnReset.node.active = this._xiaoTypeData.showResetBtn;
  }

  async showArenaMergeTitle(shown: boolean): Promise<void> {
    if (!this._xiaoTypeData?.arenaMergeTitleNode) return;
    this.addXiaoArenaMergePrefab.node.active = shown;
    if (shown)
      await this.add(this.addXiaoArenaMergePrefab, 'xiaoxiao/UIXiaoArenaMergeTitle', this.titleAdded);
  }

  private titleAdded(title: UIXiaoArenaMergeTitle): void {
    this.uiXiaoArenaMergeTitle = title;
    if (this._xiaoMergeTitleData) title.initData(this._xiaoMergeTitleData);
  }

  updateBattleNode(shown: boolean): void {
    this.v_node_battle.active = shown;
  }

  onEnterView(): void {
    if (this._xiaoTypeData.heroInfoNode)
      void this.add(this.addPrefabDuelHeroInfo, 'xiaoXiao/UIDuelHeroInfo', this.heroInfoAdded);
    void this.add(this.addLastAnim, 'xiaoXiao/UILastStep', this.lastStepAdded);
    const tips = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.XiaoTipSP) ?? [];
    const tip = tips.find(([passId]) => passId === this.getParam()?.duelCustomData);
    if (tip) void this.tipSp.url(this, formats(PathDefine.tipSpUrl, tip[1]));
  }

  private lastStepAdded(view: UILastStep): void {
    this.uiLastStep = view;
    view.node.active = false;
  }

  /** Called when all pieces have been placed. */
  onEnterHeroView(screen: Entity, handler: FingerHandler): void {
    void this.addFinger(screen, handler);
    void this.addCombo(screen);
    void this.addLineArea(screen);
    if (!this._xiaoTypeData?.weaponInfoNode) return;
    void this.add(this.addWeaponNode, 'WeaponTool/UIWeaponContent', this.weaponsAdded);
    void this.add(this.addWeaponHandNode, 'WeaponTool/UIXiaoWeaponHand', (line) =>
      this.aimingLine.take(line),
    );
  }

  private weaponsAdded(bar: UIWeaponContent): void {
    this.weaponContent = bar;
    bar.showHandTipView = (slot, kind, touch) => this.aimingLine.showWeaponHandTip(slot, kind, touch);
    bar.initData(this.getParam()!.weaponSkillData);
  }

  // ---------------------------------------------------------------- moves and power

  updateStep(steps: number, warning: number): void {
    this.showStep = steps;
    this.uiXiaoStep.updateStep(steps);
    if (steps === 0) this.ADButton.node.active = false;
    if (steps > 0 && steps <= warning) this.uiLastStep?.playAnim(steps);
    this.updateXAMStep(steps, false);
  }

  /**
   * Shows how many moves an advertisement brings. The button is grey unless `isLeft`: no advertisement is available.
   */
  showAdvert(steps: number, isLeft: boolean): void {
    setLabel(this.ADButton.node, 'gain', `步数+${steps}`);
    UtilUI.showUsable(this.ADButton.node, isLeft);
  }

  private battleAdded(widget: UIBattleNode): void {
    this.uiBattleNode = widget;
    if (this.getParam()?.duelType === BattleStyle.arenaMerge) {
      this.greyTipsText = TextLanguage.getText(ARENA_WAITS);
      widget.showGreyView = (isOver, left) => this.arenaClock._timeTickEnd(isOver, left);
      widget.updateState();
    }
    if (this.endTime > 0) widget.updateTime(this.endTime);
    widget.updateBattleEnemy(this._enemyBattleNum);
  }

  /** Shows the player's power. Values are shown one after the other, each for a moment; `atOnce` skips this queue. */
  updateBattleSelf(power: number, atOnce = false): void {
    if (atOnce) this.battleSelfAnim.showNow(power);
    else this.battleSelfAnim.add(power);
  }

  /** Merged arena: called when a new round begins. */
  resetBattleSelf(): void {
    this.battleSelfAnim.finish(false);
    this.playBattleShake(false);
  }

  /** Called when the board has ended: jumps to the last value of the player's power. */
  continueBattlePlay(): void {
    this.battleSelfAnim.finish(true);
  }

  updateBattleEnemy(power: number): void {
    this._enemyBattleNum = power;
    this.uiBattleNode?.updateBattleEnemy(power);
  }

  playBattleShake(on: boolean): void {
    this.uiBattleNode?.playBattleShake(on);
  }

  // ---------------------------------------------------------------- merged arena

  updateTimeData(end: number): void {
    this.endTime = end;
    this.uiBattleNode?.updateTime(end);
  }

  updateXAMTitleInitData(round: ArenaMergeRound): void {
    this._xiaoMergeTitleData = round;
    this.uiXiaoArenaMergeTitle?.initData(round);
  }

  get arenaRound(): ArenaMergeRound | null {
    return this._xiaoMergeTitleData;
  }

  updateXAMStep(steps: number, isOpponent = true): void {
    if (isOpponent) this.ememyStep = steps;
    this.uiXiaoArenaMergeTitle?.updateData(steps, isOpponent);
  }

  showXAMTitleState(shown: boolean): void {
    if (this.uiXiaoArenaMergeTitle) this.uiXiaoArenaMergeTitle.node.active = shown;
  }

  // ---------------------------------------------------------------- who was sent

  private heroInfoAdded(panel: UIDuelHeroInfo): void {
    this.duelHeroInfo = panel;
    const { upFamilyId, duelType } = this.getParam()!;
    panel.initView(upFamilyId);
    panel.initDuelType(duelType);
    this.showDuelHeroInfoComplete(this.gridNode.toLocal(this.addPrefabDuelHeroInfo.node.worldPosition));
    for (const heroId of this._tempDuelHeroInfo.splice(0)) panel.updateData(heroId);
  }

  updateDuelHeroData(heroId: number): void {
    if (this.duelHeroInfo) this.duelHeroInfo.updateData(heroId);
    else if (this._xiaoTypeData?.heroInfoNode) this._tempDuelHeroInfo.push(heroId);
  }

  resetHeroInfo(): void {
    this.duelHeroInfo?.initView(this.getParam()!.upFamilyId);
  }

  private ruinAdded(panel: RuinPanel): void {
    this.uiRuinExplorers = panel;
    panel.initView(this.getParam()!.upFamilyId);
    this.showRuinExplorersInfo(panel.getIconPos().map((place) => this.gridNode.toLocal(place)));
  }

  updateRuinData(heroId: number, level: number): void {
    this.uiRuinExplorers?.updateData(heroId, level);
  }

  initShowBraveTowerInfo(entries: readonly BraveTowerTagData[]): void {
    this._braveTowerData = entries;
    if (this._xiaoTypeData?.showBraveTowerNode)
      void this.add(this.addBraveTowerNode, 'xiaoXiao/UIBraveTowerInfo', (panel) => {
        this.uiBraveTowerInfo = panel;
        panel.updateData(this._braveTowerData!);
      });
  }

  updateBraveTowerInfo(entries: readonly BraveTowerTagData[]): void {
    this._braveTowerData = entries;
    this.uiBraveTowerInfo?.updateData(entries);
  }

  // ---------------------------------------------------------------- light and dark

  showAlphaView(shown: boolean): void {
    const { node } = this.alphaNode;
    node.active = shown;
    this.heroNode.off('child-added', this.raiseVeil, this);
    if (!shown) return;
    this.raiseVeil();
    this.heroNode.on('child-added', this.raiseVeil, this);
  }

  /** Moves the dark layer above all pieces. Pieces that must stay bright are raised again afterwards. */
  private raiseVeil(): void {
    const { node } = this.alphaNode;
    node.siblingIndex = (node.parent?.children.length ?? 1) - 1;
  }

  showXiaoGreyView(shown: boolean): void {
    if (shown === this.greyNodeState) return;
    this.greyNodeState = shown;
    this.greyNode.active = shown;
  }

  /** Shows or hides the widgets beside the board. They are hidden when the fight begins. */
  hideHeroInfo(shown: boolean): void {
    const widget = this.duelHeroInfo ?? this.uiBattleNode;
    if (widget) widget.node.active = shown;
  }

  hideWeaponInfo(shown: boolean): void {
    if (this.weaponContent) this.weaponContent.node.active = shown;
  }

  hideWeaponInfoView(): void {
    this.weaponContent?.showInfoView(false);
  }

  updateWeaponUse(slot: number): void {
    this.weaponContent?.updateUse(slot);
  }

  setBg(path: string): void {
    void this.xiaoBg.url(this, path);
  }

  // ---------------------------------------------------------------- combo

  private async addCombo(screen: Entity): Promise<void> {
    const env = SceneMgr.inst.activeEnv!;
    const combo = await env.addEntityToParent(XiaoComboAnim, null, screen, this.comboNode);
    if (!combo || screen.destroyed) return;
    combo.node.active = false;
    this._comboView = combo;
  }

  playCombo(count: number): void {
    if (count <= 0 || !this._comboView) return;
    this._comboView.node.active = true;
    this._comboView.updateData(count);
  }

  // ---------------------------------------------------------------- hints

  private async addFinger(screen: Entity, handler: FingerHandler): Promise<void> {
    const env = SceneMgr.inst.activeEnv!;
    const finger = await env.addEntityToParent(FingerTipEntity, handler, screen, this.animNode);
    if (!finger || screen.destroyed) return;
    finger.node.siblingIndex = 0;
    finger.node.active = false;
    this._fingerView = finger;
    const hint = this._fingerData;
    this._fingerData = null;
    if (hint) this.updateFingerView(hint.spos, hint.epos, hint.xiaoData, hint.otherPos);
  }

  /** `outline` lights up when the finger arrives. */
  updateFingerView(from: Point, to: Point, outline: readonly Point[], others?: readonly Point[]): void {
    const finger = this._fingerView;
    if (!finger) {
      this._fingerData = { spos: from, epos: to, xiaoData: outline, otherPos: others };
      return;
    }
    finger.updatePos(from, to, outline);
    this.updateFingerPosition(from);
  }

  updateFingerPosition(place: Point): void {
    if (this._fingerView) this._fingerView.node.position = place;
  }

  updateFingerXiaoData(outline: readonly Point[]): void {
    this._fingerView?.updateXiaoData(outline);
  }

  private async addLineArea(screen: Entity): Promise<void> {
    const env = SceneMgr.inst.activeEnv!;
    const area = await env.addEntityToParent(XiaoDrawLineAreaView, null, screen, this.drawLineNode);
    if (!area || screen.destroyed) return;
    area.initCamera(this.drawLineNode.size);
    this._drawLineAreaView = area;
  }

  updateLineAreaData(points: readonly Point[]): void {
    this._drawLineAreaView?.updateView(points);
  }

  stopHintView(): void {
    this.stopFingerView();
    this.stopDrawLineAreaView();
  }

  stopFingerView(): void {
    this._fingerData = null;
    this._fingerView?.stopRepeatPlayAnim();
  }

  stopDrawLineAreaView(): void {
    this._drawLineAreaView?.stopAnim();
  }

  // ---------------------------------------------------------------- guide

  private guideAdded(tip: UIGuideTipView): void {
    this._guideNode = tip;
    this.showGuideTip();
  }

  /** Shows or hides the guide's speech bubble. Hiding it counts a guided move as done. */
  updateGuideTips(shown: boolean, place?: Point, textId = 0): void {
    this.guideTip = { show: shown, place, text: TextLanguage.getText(textId) };
    this.showGuideTip();
    if (!shown) this.updateGuideStep();
  }

  private showGuideTip(): void {
    const { show, place, text } = this.guideTip;
    if (!this._guideNode) return;
    this._guideNode.node.active = show;
    if (!place) return;
    const above = place.y + XiaoData.GridWidth;
    this._guideNode.node.setPosition(place.x, above > this.gridNode.height / 2 ? ABOVE_RIM : above);
    this._guideNode.updateText(text);
  }

  // ---------------------------------------------------------------- automatic play

  private get autoButtons(): Button[] {
    const above = this.uiXiaoBtnNode?.btnAuto2;
    return above ? [this.v_btn_auto, above] : [this.v_btn_auto];
  }

  updateAutoState(on: boolean): void {
    for (const button of this.autoButtons) UtilUI.updateAutoButtonView(button.node, on, this);
    this.v_node_auto_tips.active = on;
  }

  /** Makes the buttons for automatic play grey. A tap on them still tells the reason. */
  greyAutoButton(on: boolean): void {
    for (const { node } of this.autoButtons) UtilUI.showUsable(node, !on);
  }

  updateAutoBtnActive(shown: boolean): void {
    if (this.uiXiaoBtnNode) this.uiXiaoBtnNode.btnAuto2.node.active = shown;
  }
}
