import { component, isValid } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { changeLook } from './changeLook';
import type { LookValues } from './lookValues';
import type { StateItem } from './StateItem';

declare global {
  interface Components {
    StateView: StateView;
  }
}

/** Switches a group of nodes between looks. Prefab sources write its fields with `states()`. */
@component('StateView', { copies: ['Data', 'StateDesList', 'StateList', '_curstate'] })
export class StateView extends BaseComponent {
  /** As JSON: by state, the values of each item. */
  Data = '{}';
  /** What the states are called, for authors. */
  StateDesList: string[] = [];
  StateList: StateItem[] = [];
  /** The state that a prefab starts in. Code uses `CurState`. */
  _curstate = 0;

  /** There once it has loaded. */
  #table: Readonly<Record<string, readonly (LookValues | null)[]>> | null = null;

  override onLoad(): void {
    this.#table = JSON.parse(this.Data);
    this.#apply();
  }

  /** A state that the table does not know changes nothing. */
  get CurState(): number {
    return this._curstate;
  }

  set CurState(state: number) {
    if (state === this._curstate) return;
    this._curstate = state;
    this.#apply();
  }

  #apply(): void {
    const values = this.#table?.[this._curstate];
    if (!values) return;
    this.StateList.forEach((item, i) => {
      if (isValid(item?.target) && values[i]) changeLook(item.target, values[i], item, this);
    });
  }
}
