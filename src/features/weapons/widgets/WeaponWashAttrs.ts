import { Color, component, type Label, type SceneNode, Toggle } from '../../../engine';
import { setLabel } from '../../../framework/common/setLabel';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { AttrComp } from '../../../ui/composite/AttrComp';
import { weapon as attributes } from '../../../ui/composite/AttrRender';
import { weaponHelper, type WashSlot } from '../WeaponHelper';

declare global {
  interface Components {
    WeaponWashAttrs: WeaponWashAttrs;
  }
}

/**
 * All places for washed attributes: "attrItem0" to "attrItem4", each an `AttrComp` with the toggle "to_gg" and the
 * padlock "sp_suo". A copy of `lockNode` stands for a place that is not open yet.
 */
@component('WeaponWashAttrs')
export class WeaponWashAttrs extends BaseComponent {
  lockNode!: SceneNode;
  /** Labels of `lockNode`: which place it is, and when it opens. */
  lbLockDec!: Label;
  lbLockStart!: Label;
  /** Called when a toggle is tapped; returns false to undo the change. */
  onLockTg: ((slot: number, isLocked: boolean) => boolean) | null = null;

  override onLoad(): void {
    this.lockNode.active = false;
    this.places.forEach((place, i) =>
      toggleOf(place).node.on('toggle', ({ checked }) => {
        const isAccepted = this.onLockTg?.(i + 1, checked) ?? true;
        showLock(place, isAccepted ? checked : !checked);
      }),
    );
  }

  private get places(): SceneNode[] {
    return Array.from({ length: weaponHelper.wash_attr_num }, (_, i) => this.node.find(`attrItem${i}`)!);
  }

  /** Hides the places without a row. */
  onRenderOpenAttrsNode(rows: readonly WashSlot[]): void {
    this.places.forEach((place, i) => {
      const row = rows[i];
      place.active = row?.value !== undefined;
      if (row?.value) {
        const suffix = row.isPerl ? TextLanguage.getText(Strings.s300053) : '';
        attributes.renderWash(place.getComponent(AttrComp)!, row.value, Color.parse(row.color), suffix);
      }
      this.showClosed(place, i, row?.value ? undefined : row);
    });
  }

  private showClosed(place: SceneNode, i: number, row: WashSlot | undefined): void {
    const name = `lock_node${i}`;
    const known = this.node.find(name);
    if (known) known.active = row !== undefined;
    if (!row) return;
    const closed = known ?? this.copyLock(name, place);
    setLabel(closed, this.lbLockDec.node.name, row.openDec);
    setLabel(closed, this.lbLockStart.node.name, row.attrDec);
  }

  private copyLock(name: string, { x, y }: SceneNode): SceneNode {
    const copy = this.lockNode.copy();
    copy.name = name;
    copy.active = true;
    copy.setPosition(x, y);
    this.node.addChild(copy);
    return copy;
  }

  onRenderResetLock(locks: readonly number[]): void {
    this.places.forEach((place, i) => showLock(place, locks.includes(i + 1)));
  }
}

const toggleOf = (place: SceneNode): Toggle => place.find('to_gg')!.getComponent(Toggle)!;

function showLock(place: SceneNode, isLocked: boolean): void {
  toggleOf(place).setSilently(isLocked);
  place.find('sp_suo')!.active = isLocked;
}
