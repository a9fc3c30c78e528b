import {
  Button,
  type Component,
  enterRow,
  EventHandler,
  isValid,
  type List,
  type ListRow,
  type Point,
  type RowEntry,
  SelectMode,
  Sprite,
  type SpriteFrame,
  type SceneNode,
  tween,
} from '../../engine';

/** How a row shows that it is selected. */
export enum SelectedType {
  NONE,
  /** The flag becomes visible. */
  TOGGLE,
  /** The flag changes its picture. */
  SWITCH,
}

/** Directions in which a row leaves, by kind: up, right, down, left; in multiples of the row's size */
const WAYS: readonly Point[] = [
  { x: 0, y: 2 },
  { x: 2, y: 0 },
  { x: 0, y: -2 },
  { x: -2, y: 0 },
];

type Base = new (...args: any[]) => Component;

/** Adds what the components on all list rows share to a base class: selection by tap, and small animations. */
export function RowOf<B extends Base>(base: B) {
  return class extends base implements ListRow {
    icon: Sprite | null = null;
    title: SceneNode | null = null;
    selectedMode = SelectedType.NONE;
    selectedFlag: SceneNode | null = null;
    selectedSpriteFrame: SpriteFrame | null = null;
    /** Has no effect: lists always adapt when rows change their size. */
    adaptiveSize = false;

    list: List | null = null;
    listId = 0;
    private isSelected = false;
    private unselected: SpriteFrame | null = null;
    private button: Button | null = null;
    private isRegistered = false;

    override onLoad(): void {
      super.onLoad();
      if (this.selectedMode === SelectedType.SWITCH)
        this.unselected = this.selectedFlag?.getComponent(Sprite)?.frame ?? null;
    }

    get selected(): boolean {
      return this.isSelected;
    }

    set selected(on: boolean) {
      this.isSelected = on;
      const flag = this.selectedFlag;
      if (!isValid(flag) || this.selectedMode === SelectedType.NONE) return;
      const picture = this.selectedMode === SelectedType.SWITCH ? flag.getComponent(Sprite) : null;
      if (picture === null) flag.active = on;
      else picture.frame = on ? this.selectedSpriteFrame : this.unselected;
    }

    /** The button on the row. */
    get btnCom(): Button | null {
      return (this.button ??= this.node.getComponent(Button));
    }

    _registerEvent(): void {
      if (this.isRegistered) return;
      this.isRegistered = true;
      if (this.btnCom === null || (this.list?.selectedMode ?? SelectMode.NONE) === SelectMode.NONE) return;
      // Runs before the prefab's own handlers.
      this.btnCom.clickEvents.unshift(this.createEvt(this, 'onClickThis')!);
    }

    onClickThis(): void {
      if (this.list) this.list.selectedId = this.listId;
    }

    /** Creates a handler that calls a component's method; null if the component no longer exists. */
    createEvt(target: Component, method: string, node?: SceneNode | null): EventHandler | null {
      if (!isValid(target)) return null;
      const { name } = target;
      return new EventHandler(
        node ?? target.node,
        name.slice(name.lastIndexOf('<') + 1, name.lastIndexOf('>')),
        method,
      );
    }

    renderAnimEvent(entry?: RowEntry): void {
      if (entry) enterRow(this.node, entry);
    }

    /** Makes the row pop up; calls `callback` when it is largest. */
    startAnim(callback?: () => void): void {
      this.node.setScale(0);
      tween(this.node)
        .to(0.1, { scale: 1.2 })
        .call(() => callback?.())
        .to(0.1, { scale: 1 })
        .start();
    }

    /** Animates the removal of the row: 0 upwards, 1 right, 2 downwards, 3 left, any other kind on the spot. */
    showAni(kind: number, callback?: (() => void) | null, remove = false): void {
      const { node } = this;
      const way = WAYS[kind];
      const leaving = way
        ? tween(node)
            .to(0.2, { scale: 0.7 })
            .by(0.3, { position: { x: way.x * node.width, y: way.y * node.height } })
        : tween(node).to(0.3, { scale: 0.1 });
      leaving
        .call(() => {
          if (remove) this.list?.removeRow(node);
          callback?.();
        })
        .start();
    }
  };
}
