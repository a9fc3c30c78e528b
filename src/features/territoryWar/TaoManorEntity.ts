import { LOG } from '../../base/LOG';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Prefab, type SceneNode } from '../../engine';
import { format } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { closesWithGuild } from '../guild/closesWithGuild';
import { GameModel } from '../../models/GameModel';
import { EntityLoader } from '../../ui/composite/EntityLoader';
import { UtilUI } from '../../ui/composite/UtilUI';
import { closesWithWar } from './closesWithWar';
import { ModelTaoFight } from './ModelTaoFight';
import { RowFills } from './RowFills';
import { crystalRow, mostMorale, territoryRow } from './rules/warRules';
import { HeldBy, sideOf } from './sideOf';
import { DataCrystalParam } from './TaoDefine';
import type { TaoManorEntityView } from './TaoManorEntityView';

const ITEM = PathDefine.uiHead.s_taoFight.item_manor_prefab;
const TURN = 0.1;

/** A territory page by page, with its crystals and their holders. */
@BindSys(SysDefine.TaoManorEntityView)
@closesWithGuild
@closesWithWar
@regClassNameSign('TaoManorEntity')
export class TaoManorEntity extends EntityLoader<TaoManorEntityView, number> {
  override prefabPath = PathDefine.uiHead.s_taoFight.entity_TaoManor_prefab;
  private readonly fills = new RowFills(this);
  private curPageIndex = 0;

  private get model(): ModelTaoFight {
    return GameModel.inst.MTaoFight;
  }
  private get palaceId(): number {
    return this.param;
  }

  override onLoadBefore(): void {
    this.addResInfo(ITEM, Prefab);
  }

  override initView(): void {
    const { view, palaceId } = this;
    UtilUI.bindNodeClick(view.v_btn_quit_.node, () => this.dispose());
    UtilUI.bindNodeClick(view.v_btn_box_.node, () => Global.open(SysDefine.TaoDescEntityView, palaceId));
    view.v_list_map_.renderEvent = (page, at) => this.drawPage(page, at);
    // called after a swipe, or after a tap on a page number
    view.v_list_map_.node.on('scroll-ended', () => this.turnTo(view.v_list_map_.currentPage));
    view.v_list_map_di_.renderEvent = (node, at) => this.drawNumber(node, at);
  }

  override onEnable(): void {
    this.everyTime(ModelTaoFight.DEFINE_TIME, () => this.askForPage());
  }

  private askForPage(): void {
    this.model.checkAndSendCrystalsByPage(this.palaceId, this.curPageIndex);
  }

  private turnTo(page: number): void {
    const former = this.curPageIndex;
    if (page === former) return;
    this.curPageIndex = page;
    this.askForPage();
    for (const number of [former, page]) this.view.v_list_map_di_.drawRow(number);
  }

  @BindIdArray([
    PSC.HegemonyPushInfo,
    PSC.HegemonyCancle,
    PSC.HegemonyCapture,
    PSC.HegemonyAtk,
    PSC.HegemonyCrystalInfo,
    PSC.HegemonyMapInfo,
  ])
  protected refreshUI(): void {
    const { view, model, palaceId } = this;
    const armyId = model.getPalace(palaceId)?.armyId ?? 0;
    view.v_lbl_army_.text =
      armyId > 0
        ? (GameModel.inst.MArmy.getIntro(armyId)?.name ?? '')
        : TextLanguage.getText(Strings.s2470080);
    const row = territoryRow(palaceId);
    if (!row) return;
    view.v_lbl_title_.text = TextLanguage.getText(row.name);
    view.v_list_map_di_.numItems = row.crystalId.length;
    view.v_list_map_di_.node.parent!.active = row.crystalId.length > 1;
    view.v_list_map_.numItems = row.crystalId.length;
  }

  private drawNumber(node: SceneNode, page: number): void {
    const item = this.getCompLoader(node);
    item.setLabel('label_index', page + 1);
    item.setStateView('state_', page === this.curPageIndex ? 1 : 0);
    item.bindNodeClick('state_', () => this.view.v_list_map_.goToPage(page, TURN));
  }

  private drawPage(node: SceneNode, page: number): void {
    const places = node.find('childs')!;
    places.active = this.model.isHasPage(this.palaceId, page);
    if (!places.active) return;
    for (const [slot, place] of places.children.entries()) {
      const crystal = place.children[0] ?? UtilUI.clonePath(ITEM, place);
      if (crystal) void this.drawCrystal(crystal, page, slot);
    }
  }

  /** Draws a crystal. If its holder cannot be loaded, it stays without a name. */
  private async drawCrystal(node: SceneNode, pageIndex: number, uiIndex: number): Promise<void> {
    const { model, palaceId } = this;
    const isNewest = this.fills.begin(node);
    const [cfgCrystalId, arrIndex] = model.getCfgCrystalIdAndArrIndex(palaceId, pageIndex, uiIndex);
    const row = cfgCrystalId === undefined ? undefined : crystalRow(cfgCrystalId);
    const crystal = model.getServerCrystal(palaceId, pageIndex, arrIndex);
    node.active = row !== undefined && crystal !== undefined;
    if (!row || !crystal) return;
    const item = this.getCompLoader(node);
    const { owner, moraleNum } = crystal;
    item.setStateView('state_', owner > 0 ? 1 : 0);
    item.setLabel('node_level_/bg1/lbl_level', row.level);
    item.setSprite('spr_', format(PathDefine.taoTerritoryIcon, row.model), this);
    item.setPos('node_level_', ...row.levelXy);
    item.bindClick(() => {
      const param = Object.assign(new DataCrystalParam(), { palaceId, pageIndex, uiIndex, arrIndex });
      param.cfgCrystalId = row.id;
      LOG.L(`[TaoManorEntity] ${param}`);
      Global.open(SysDefine.TaoHighEntityView, param);
    });
    if (owner === 0) return item.setStateView('side', HeldBy.nobody);
    item.setProgress('node1/item2/ProgressBar', moraleNum / mostMorale());
    item.setLabel('node1/item2/num', `${moraleNum}/${mostMorale()}`);
    const holder = await UtilUI.getServerUserData(owner, this);
    if (!isNewest()) return;
    item.setStateView('side', sideOf(holder?.armyId ?? 0, owner));
    item.setLabel('node1/item2/name', holder?.name ?? '');
    const guild = holder ? GameModel.inst.MArmy.getIntro(holder.armyId) : undefined;
    item.setVisible('node1/item1', guild !== undefined);
    if (!guild) return;
    item.setLabel('node1/item1/name', `${guild.name}-${guild.snAddr ?? ''}`);
    item.setSprite('node1/item1/icon', format(PathDefine.armyFlagIcon, guild.flag), this);
  }
}
