import { call, type Handle, node } from '../../../prefab';

interface Part {
  name: string;
  at: readonly [number, number];
  /** The path of the prefab below "ui". */
  prefab: string;
}

/** A part whose prefab is loaded separately. Pass it to the view by `handOver`. */
export const part = ({ name, at, prefab }: Part) =>
  node({ name, at }).with('AddPrefabComp', {
    prefabUrl: `db://assets/abdesigns/ui/${prefab}.prefab`,
    isCallBack: true,
    addResToEntity: true,
  });

/** Calls the view's method with the part's node once the part is loaded. */
export function handOver<C extends Components[keyof Components]>(
  piece: Handle<Components['AddPrefabComp']>,
  view: Handle<C>,
  method: Parameters<typeof call<C>>[1],
): void {
  piece.set({ clickEvents: [call(view, method)] });
}
