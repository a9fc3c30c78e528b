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

/** By state, the values of each item. */
type Table = Readonly<Record<string, readonly (LookValues | null)[]>>;

/** Of all copies of a prefab one reads it. */
const tables = new Map<string, Table>();

function tableOf(data: string): Table {
  let table = tables.get(data);
  if (table === undefined) tables.set(data, (table = JSON.parse(data) as Table));
  return table;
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
  private table: Table | null = null;

  override onLoad(): void {
    this.table = tableOf(this.Data);
    this.apply();
  }

  /** A state that the table does not know changes nothing. */
  get CurState(): number {
    return this._curstate;
  }

  set CurState(state: number) {
    if (state === this._curstate) return;
    this._curstate = state;
    this.apply();
  }

  private apply(): void {
    const values = this.table?.[this._curstate];
    if (!values) return;
    this.StateList.forEach((item, i) => {
      if (isValid(item?.target) && values[i]) changeLook(item.target, values[i], item, this);
    });
  }
}
