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

/** For each state, the values of its items. */
type Table = Readonly<Record<string, readonly (LookValues | null)[]>>;

/** Parsed tables by their JSON: copies of a prefab share one table. */
const tables = new Map<string, Table>();

function tableOf(data: string): Table {
  let table = tables.get(data);
  if (table === undefined) tables.set(data, (table = JSON.parse(data) as Table));
  return table;
}

/** Switches a group of nodes between several looks. In prefab sources, `states()` writes its fields. */
@component('StateView', { copies: ['Data', 'StateDesList', 'StateList', '_curstate'] })
export class StateView extends BaseComponent {
  /** The table as JSON: for each state, the values of its items. */
  Data = '{}';
  /** Names of the states, only for authors. */
  StateDesList: string[] = [];
  StateList: StateItem[] = [];
  /** The state that the prefab sets. Code uses `CurState`. */
  _curstate = 0;

  /** Null until `onLoad`. */
  private table: Table | null = null;

  override onLoad(): void {
    this.table = tableOf(this.Data);
    this.apply();
  }

  /** The current state. A state that is not in the table changes nothing. */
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
