import { SysDefine } from '../base/SysDefine';
import { Color, Label, type SceneNode, Toggle } from '../engine';
import { copyFirst, recoverUseNode } from '../framework/common/reuse';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import type { WashGroup } from './WeaponDefine';
import { weaponHelper } from './WeaponHelper';
import { WeaponAttr2 } from './widgets/WeaponAttr2';
import './WpWashAttrListUI';
import type { WpWashAttrListUI } from './WpWashAttrListUI';

/** Washes until one of the codes comes up; whether it has begun. */
type Start = (wanted: ReadonlySet<number>) => Promise<boolean>;

const COLUMNS = weaponHelper.wash_attr_num;

/** All that washing can bring, by attribute and colour; on request the player chooses what he wants. */
@BindSys(SysDefine.WeaponWashList)
@regClassNameSign('WpWashAttrListEntity')
@regInterfaceSign('IS_IBind')
export class WpWashAttrListEntity extends Entity<
  WpWashAttrListUI,
  readonly [wpId: number, start: Start | null, isView: boolean]
> {
  override prefabPath = PathDefine.uiHead.weapon.wp_attr_list_prefab;
  /** The codes of each attribute, the worst colour first. */
  private _codes: number[][] = [];
  private _wanted = new Set<number>();

  override onInit(): void {
    const { view, param } = this;
    view.stView.CurState = param[2] ? 1 : 0;
    view.autoWashBt.node.on('click', () => void this.#start());
    view.loTitle.children.forEach((title, column) => {
      const label = title.find('lo/lb')!.getComponent(Label)!;
      label.text = weaponHelper.constant.title2Wash(column);
      label.color = Color.parse(weaponHelper.constant.getAttrColor(column));
      const check = checkOf(title);
      check.node.active = !param[2];
      check.node.on('toggle', ({ checked }) => this.#chooseColumn(column, checked));
    });
    this.#showRows(weaponHelper.data.getAllWashAttr(param[0]) ?? []);
    this.#showCount();
  }

  #showRows(groups: readonly WashGroup[]): void {
    this._codes = groups.map(({ attrs }) => [...attrs.keys()]);
    const content = this.view.attrList.content!;
    const draw = (node: SceneNode, row: number): void => {
      const cells = node.getComponent(WeaponAttr2)!;
      cells.onCheck = (column, at, isChecked) => this.#choose(column, at, isChecked);
      cells.onRender(this.param[2], row, groups[row]!, row % 2 === 0);
    };
    recoverUseNode(content, groups.length, draw, copyFirst(content));
  }

  // ---------------------------------------------------------------- choosing

  /** Better colours of the same attribute are wanted, too. */
  #choose(column: number, row: number, isChecked: boolean): void {
    for (let at = column; at < (isChecked ? COLUMNS : column + 1); at++) this.#set(at, row, isChecked);
    this.#showColumn(column);
    this.#showCount();
  }

  #chooseColumn(column: number, isChecked: boolean): void {
    for (let at = column; at < (isChecked ? COLUMNS : column + 1); at++) {
      for (const row of this._codes.keys()) this.#set(at, row, isChecked);
      this.#showColumn(at);
    }
    this.#showCount();
  }

  #set(column: number, row: number, isWanted: boolean): void {
    const code = this._codes[row]?.[column];
    if (code === undefined) return;
    if (isWanted) this._wanted.add(code);
    else this._wanted.delete(code);
    this.view.attrList.content!.children[row]!.getComponent(WeaponAttr2)!.setCheck(column, isWanted);
  }

  /** Its title is ticked while all of it is wanted. */
  #showColumn(column: number): void {
    const isWhole = this._codes.every((codes) => this._wanted.has(codes[column]!));
    checkOf(this.view.loTitle.children[column]!).setSilently(isWhole);
  }

  #showCount(): void {
    this.view.selectLb.text = this._wanted.size + TextLanguage.getText(Strings.s2260036);
  }

  /** Stays open when the player thinks better of it. */
  async #start(): Promise<void> {
    if (this._wanted.size === 0) return Global.showTipId(Strings.s300062);
    const [, start] = this.param;
    if (!start || (await start(this._wanted))) this.dispose();
  }
}

const checkOf = (title: SceneNode): Toggle => title.find('lo/check')!.getComponent(Toggle)!;
