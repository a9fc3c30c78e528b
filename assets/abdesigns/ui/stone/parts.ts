import { call, type Handle, node } from '../../../prefab';

interface Part {
  name: string;
  at: readonly [number, number];
  /** Below "ui". */
  prefab: string;
}

/** A part that is loaded apart: give it to the view by `handOver`. */
export const part = ({ name, at, prefab }: Part) =>
  node({ name, at }).with('AddPrefabComp', {
    prefabUrl: `db://assets/abdesigns/ui/${prefab}.prefab`,
    isCallBack: true,
    addResToEntity: true,
  });

/** Calls the view's method with the part's node. */
export function handOver<C extends Components[keyof Components]>(
  piece: Handle<Components['AddPrefabComp']>,
  view: Handle<C>,
  method: Parameters<typeof call<C>>[1],
): void {
  piece.set({ clickEvents: [call(view, method)] });
}
