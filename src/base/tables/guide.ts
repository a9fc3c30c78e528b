import type { AssetName, Point, TextId, Value } from './words';

declare module './index' {
  interface Tables {
    Guide: GuideRow;
    Plot: PlotRow;
  }
}

export interface GuideRow {
  Id: number;
  trigger: number;
  pam: (number | string)[];
  trigger_stop?: number;
  pam_stop: (number | string)[];
  UI: AssetName[];
  mast: number;
  tipsPo: Point;
  /** The spoken text; absent when nobody speaks. */
  tips?: TextId;
  img: AssetName;
  delay: number;
  btnBorder: [bottom: number, top: number, left: number, right: number];
  fguide: [rootType: number, rootId: number, type: number, id: number][];
  ifFun: number;
  ifparam: Value[];
  nestId: [type: number, id: number][];
  repeat: number;
  /** The chain ends here if this system, or the way to it, is closed to the player. */
  needs?: number;
  /** Where the guide continues after a login if this step was the last one begun; [0] means it is finished. */
  skip?: [0] | [type: number, id: number];
}

export type PlotLine = [
  slot: number,
  bubble: number,
  kind: number,
  name: string,
  scale: number,
  hidePrevious: number,
  nameText: TextId,
  lineText: TextId,
];

export interface PlotRow {
  Id: number;
  type: number;
  pam: (number | string)[];
  plot: PlotLine[];
  ato: number;
  ifFun: number;
  ifparam: Value[];
  nestId: [type: number, id: number][];
  repeat: number;
  /** Where the plot continues after a login if this step was the last one begun; [0] means it is finished. */
  skip?: [0] | [type: number, id: number];
}
