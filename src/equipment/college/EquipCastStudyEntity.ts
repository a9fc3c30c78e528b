import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import type { SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindId, BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { CustomPKey } from '../../framework/common/UIPropDefine';
import { getAttrDesc } from '../../framework/helpers/Attribute';
import { isEnough } from '../../framework/helpers/Expend';
import { secodeToDHOrHMSStr } from '../../framework/helpers/timeTexts';
import { getPropValueStr } from '../../framework/helpers/UIPropDes';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp1 } from '../../items/AssetComp1';
import { AssetHelp, genAssetInfo, onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { CastNeedRow } from './CastNeedRow';
import { CastPropRow } from './CastPropRow';
import { type Attribute, COURSE_CHANGES, type CourseCondition, CourseState } from './EquipCastDefine';
import { EquipCastHelper } from './EquipCastHelper';
import './EquipCastStudyView';
import type { EquipCastStudyView } from './EquipCastStudyView';
import { followStudy } from './followStudy';

const LOOKS: Readonly<Record<CourseState, number>> = {
  [CourseState.normal]: 0,
  [CourseState.noStudy]: 0,
  [CourseState.studing]: 1,
  [CourseState.maxLv]: 2,
  [CourseState.waiting]: 3,
};

const textOf = (id: number): string => TextLanguage.getText(id);
const open = (sysId: number, param: unknown) => void GameMgr.inst.sendMsgToCreater(sysId, param);
const gain = (key: Attribute[0], value: number): string => `+${getPropValueStr(key, value)}`;

/** A row for each entry; the first child of the parent is their pattern. */
function fill<T>(parent: SceneNode, entries: readonly T[], draw: (row: SceneNode, entry: T) => void): void {
  recoverUseNode(parent, entries.length, (row, i) => draw(row, entries[i]!), copyFirst(parent));
}

/** A course: what its next level brings and takes. */
@BindSys(SysDefine.EquipCastLearn)
@regClassNameSign('EquipCastStudyEntity')
@regInterfaceSign('IS_IBind')
export class EquipCastStudyEntity extends Entity<EquipCastStudyView, number> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastStudy_prefab;
  private conditions: CourseCondition[] = [];
  private costs: Asset[] = [];

  override onInit(): void {
    const { view } = this;
    const { MEquipCast } = GameModel.inst;
    view.onClickStart = () => this.#start();
    view.onClickSpeed = () => open(SysDefine.EquipCastLearnFaster, this.param);
    view.onClickCancel = () => {
      if (!this.#isIn(CourseState.studing)) return;
      const id = this.param;
      const confirmBtnCb = () => void MEquipCast.sendCancelStudy(id);
      Global.showDialogView({ content: textOf(Strings.s2450038), isDoubleBtn: true, confirmBtnCb });
    };
    view.onClickCancelWait = () => {
      if (this.#isIn(CourseState.waiting)) void MEquipCast.sendCancelWait(this.param);
    };
  }

  override onEnable(): void {
    this.#show();
  }

  #isIn(state: CourseState): boolean {
    const isRight = EquipCastHelper.getCourseState(this.param) === state;
    if (!isRight) LOG.E('[铸造学院] 课程状态异常');
    return isRight;
  }

  // ---------------------------------------------------------------- what it shows

  #show(): void {
    const { view, param: id } = this;
    const state = EquipCastHelper.getCourseState(id);
    const lv = GameModel.inst.MEquipCast.getCourseLv(id);
    const isTop = state === CourseState.maxLv;
    const next = isTop ? undefined : EquipCastHelper.getCourseUpCfg(id, lv + 1);
    this.conditions = EquipCastHelper.getCourseUpConditions(next);
    this.costs = next?.expend ?? [];
    view.state.CurState = LOOKS[state];
    this.#showBook(lv, isTop);
    fill(view.conditionLayout, this.conditions, (row, { des, prog, condition }) => {
      const need = row.getComponent(CastNeedRow)!;
      need.nameLb!.text = des;
      need.show(prog, condition);
    });
    fill(view.costLayout, this.costs, drawCost);
    this.#showTime(state, lv);
  }

  #showBook(lv: number, isTop: boolean): void {
    const { view, param: id } = this;
    const course = EquipCastHelper.getCourseCfg(id);
    if (!course) return;
    view.bookIcon.updateView(id);
    view.bookBar.progress = lv / course.level;
    view.bookProgLb.text = `${lv}/${course.level}`;
    view.lvProp.show(getAttrDesc(CustomPKey.lv), `Lv.${lv}`, isTop ? undefined : `Lv.${lv + 1}`);
    fill(view.lvPropLayout, EquipCastHelper.getAttrs(course.attr), (row, [key, value]) => {
      const next = isTop ? undefined : gain(key, value * (lv + 1));
      row.getComponent(CastPropRow)!.show(getAttrDesc(key), gain(key, value * lv), next);
    });
    const note = textOf(isTop ? Strings.s2450040 : Strings.s2450019);
    fill(view.maxLvPropLayout, EquipCastHelper.getAttrs(course.maxLevelAttr), (row, [key, value]) =>
      row.getComponent(CastPropRow)!.show(getAttrDesc(key), gain(key, value), note),
    );
  }

  #showTime(state: CourseState, lv: number): void {
    const { view, param: id } = this;
    view.unscheduleAll();
    if (state === CourseState.maxLv) return;
    if (state === CourseState.studing) {
      const onEnd = () => void GameModel.inst.MEquipCast.sendCourseComplete(id);
      followStudy(view, { end: EquipCastHelper.getStudyEnd(id), label: view.timeLb, onEnd });
    } else view.timeLb.text = secodeToDHOrHMSStr(EquipCastHelper.getCourseUpNeedTime(id, lv + 1));
    const better = EquipCastHelper.getNextVipInfo();
    view.vipLb.node.active = better !== undefined;
    if (better) view.vipLb.text = `VIP${better.vip}${textOf(Strings.s2450033)}${better.speed}%`;
  }

  // ---------------------------------------------------------------- studying

  #start(): void {
    const { MEquipCast } = GameModel.inst;
    if (this.conditions.some(({ prog, condition }) => prog < condition))
      return Global.showTip(textOf(Strings.s2450034));
    const lacking = this.costs.find((cost) => !isEnough(cost));
    if (lacking) return open(SysDefine.AccessTip, lacking);
    const study = () => void MEquipCast.sendStudy(this.param);
    if (!MEquipCast.hasStudy()) return study();
    if (MEquipCast.getWaitCnt() < EquipCastHelper.getCourseMaxQueue())
      return Global.showDialogView({ content: textOf(Strings.s2450025), confirmBtnCb: study });
    Global.showTipId(EquipCastHelper.isBestCustomer() ? Strings.s2450041 : Strings.s2450026);
  }

  @BindIdArray(COURSE_CHANGES)
  @BindId(PSC.CastCompose)
  protected _onChange({ code }: Message): void {
    if (code === 0) this.#show();
  }
}

function drawCost(row: SceneNode, cost: Asset): void {
  const need = row.getComponent(CastNeedRow)!;
  const { node } = need.asset!;
  const info = genAssetInfo(...cost);
  renderAsset(need.asset!, info);
  need.asset!.getComp(AssetComp1)?.updateNum(0);
  onClickTipAsset(need.asset!, info);
  if (info.proId === ASSET.equipNote) {
    // They can be made of others, and have a tip of their own.
    node.off('click');
    node.on('click', () => open(SysDefine.EquipNoteTip, [info.proId, info.subId, info.num]));
  }
  need.show(AssetHelp.getAssetHas(...cost), info.num);
}
