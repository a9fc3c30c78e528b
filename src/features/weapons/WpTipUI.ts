import { type Button, Color, component, Label, type SceneNode } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import { getAttrDesc, getAttrDescNum } from '../../ui/helpers/Attribute';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { StateView } from '../../ui/display/StateView';
import type { AttributeLine } from './WeaponDefine';
import type { WashSlot } from './WeaponHelper';
import type { SkillDecItem } from './widgets/SkillDecItem';

declare global {
  interface Components {
    WpTipUI: WpTipUI;
  }
}

/** Where the tip was opened, which decides its buttons. */
export enum TipST {
  wear = 0,
  unwear = 1,
  bag = 2,
  /** Without buttons, as for another player's hero. */
  preview = 3,
  contract = 4,
}

const text = TextLanguage.getText;

@component('WpTipUI')
export class WpTipUI extends EntityView {
  /** A row for each attribute, with the labels "lb1" and "lb2". */
  comAttrsNode!: SceneNode;
  /** The same for each washed attribute. */
  perAttr!: SceneNode;
  skillDec!: SkillDecItem;
  nameLb!: Label;
  heroLb!: Label;
  powerLb!: Label;
  wearBt!: Button;
  levelUpBt!: Button;
  /** Text of the first button. */
  btnStateLb!: Label;
  adc!: AssetDefaultComp;
  /** Shows one of the states of `TipST`. */
  rootState!: StateView;
  onWearClick?: () => void;
  onUnwearClick?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.wearBt.node.on('click', () => this.onWearClick?.());
    this.levelUpBt.node.on('click', () => this.onUnwearClick?.());
  }

  onRenderState(state: TipST): void {
    this.rootState.CurState = state;
  }

  onRenderStateLb(caption: string): void {
    this.btnStateLb.text = caption;
  }

  onRender(info: AssetInfo, hero: string, color: string, power: number): void {
    renderAsset(this.adc, info);
    this.nameLb.text = info.name;
    this.nameLb.color = Color.parse(color);
    this.heroLb.text = hero;
    this.powerLb.text = text(Strings.s2260055) + power;
  }

  onRenderBasic(lines: readonly AttributeLine[]): void {
    lines.forEach((line, i) => write(this.comAttrsNode.children[i], line));
  }

  onRenderWash(hasWash: boolean, slots: readonly WashSlot[]): void {
    this.perAttr.children.forEach((row, i) => {
      row.active = hasWash ? slots[i] !== undefined : i === 0;
      if (!hasWash) put(row, 'lb1', text(Strings.s300060));
      else if (slots[i]) writeSlot(row, slots[i]);
    });
  }

  onRenderSkillDec(skillId: number, level: number): void {
    this.skillDec.onRenderSkillDec(skillId, level, '#4C5561');
  }
}

function put(row: SceneNode, name: string, words: string, color?: string): void {
  const label = row.find(name)!.getComponent(Label)!;
  label.text = words;
  if (color) label.color = Color.parse(color);
}

function write(row: SceneNode | undefined, { id, value }: AttributeLine, color?: string, suffix = ''): void {
  if (!row) return;
  put(row, 'lb1', getAttrDesc(id, SysDefine.S29) + suffix, color);
  put(row, 'lb2', getAttrDescNum(id, value), color);
}

function writeSlot(row: SceneNode, { idx, value, color, isPerl }: WashSlot): void {
  if (value) write(row, value, color, isPerl ? text(Strings.s300053) : '');
  else put(row, 'lb1', text(Strings.s300014, idx));
}
