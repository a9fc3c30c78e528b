import { Label, List, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { PathDefine } from '../../framework/loader/PathDefine';
import { renderAsset } from '../../items/AssetHelper';
import { Hero } from '../../items/builders/Hero';
import { StateView } from '../../ui/display/StateView';
import type { BattleDocument } from '../BattleDocument';
import type { DuelSide } from '../engine/defs/DuelReport';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { countBuffs, showBuffs } from './PvpBuffBar';

interface PvpInfo {
  duelParams: BattleDocument;
  /** The living units of each side; the first one is fighting. */
  atkAry: readonly DuelHeroData[];
  defAry: readonly DuelHeroData[];
  /** Fallen units, in the order in which they fell */
  atkDieAry: readonly DuelHeroData[];
  defDieAry: readonly DuelHeroData[];
}

/** Shows the state of the fight at the moment of opening: who is fighting, who is waiting and who has fallen. */
@regClassNameSign('DuelPvpInfoView')
export class DuelPvpInfoView extends Entity<EntityView, PvpInfo> {
  override prefabPath = `${PathDefine.duelPath.head}/duelPvpInfo`;

  override onEnter(): void {
    const { duelParams, atkAry, defAry, atkDieAry, defDieAry } = this.param;
    const { atkData, defData } = duelParams;
    this.write('atkName', atkData.playerData?.name ?? '');
    this.write('defName', defData.playerData?.name ?? TextLanguage.getText(Strings.s60005));
    this.write('title', TextLanguage.getText(Strings.s60018));
    this.showFighter('atkPvpInfoItem', atkData, atkAry[0]);
    this.showFighter('defPvpInfoItem', defData, defAry[0]);
    this.showOthers('atkScrollView', 0, atkData, atkAry.slice(1), atkDieAry);
    this.showOthers('defScrollView', 1, defData, defAry.slice(1), defDieAry);
  }

  private write(name: string, text: string): void {
    const label = this.node.find(name)?.getComponent(Label);
    if (label) label.text = text;
  }

  private showFighter(name: string, side: DuelSide, unit: DuelHeroData | undefined): void {
    const item = this.node.find(name);
    if (!item) return;
    this.write(`${name}/Label`, unit ? String(unit._firstFightNum) : '');
    this.showHero(item, side, unit, 'Label1');
  }

  private showHero(item: SceneNode, side: DuelSide, unit: DuelHeroData | undefined, nothing: string): void {
    const { family, lv, star } = (unit && side.heroData[unit._fkey]) ?? {};
    if (family !== undefined) renderAsset(item.find('assetItem'), Hero.genDetailCustom(family, lv, star));
    const bar = item.find('atkBuffNode');
    if (bar) showBuffs(this, bar, unit);
    const label = item.find(nothing)?.getComponent(Label);
    if (label) label.text = this.isShowBuff(unit) ? '' : TextLanguage.getText(Strings.s60019);
  }

  isShowBuff(unit: DuelHeroData | undefined): boolean {
    return countBuffs(unit).length > 0;
  }

  private showOthers(
    name: string,
    state: number,
    side: DuelSide,
    waiting: readonly DuelHeroData[],
    fallen: readonly DuelHeroData[],
  ): void {
    const list = this.node.find(name)?.getComponent(List);
    if (!list) return;
    const units = [...waiting, ...fallen];
    list.renderEvent = (row, i) => {
      const look = row.getComponent(StateView);
      if (look) look.CurState = state;
      const mark = row.find('Node');
      if (mark) mark.active = i >= waiting.length;
      this.showHero(row, side, units[i], 'Label');
    };
    list.numItems = Math.min(units.length, Math.max(0, (side.battleInfomation?.length ?? 0) - 1));
  }
}
