/**
 * A prefab as its build writes it: its nodes in one flat list, depth first, the root first.
 * `[7, { "size": [640, 900] }, "WinComp", { "titleLb": { "$": [1, 0] } }]` is a node with 7 children and one
 * component, whose field `titleLb` is the first component of the second node.
 */
export type PrefabData = readonly NodeData[];

/** The number of direct children, the node's own fields, then class name and fields of each component. */
export type NodeData = readonly [
  children: number,
  node: NodeFields,
  ...components: (string | ComponentFields)[],
];

/** Absent fields keep the defaults of a new node. */
export interface NodeFields {
  name?: string;
  at?: readonly [x: number, y: number];
  scale?: number | readonly [x: number, y: number];
  angle?: number;
  size?: readonly [width: number, height: number];
  anchor?: readonly [x: number, y: number];
  opacity?: number;
  layer?: number;
  hidden?: boolean;
}

/** Plain JSON that may contain marks, also inside lists and records. */
export type ComponentFields = Readonly<Record<string, unknown>>;

/** Represents a value that JSON cannot hold. */
export interface Mark {
  readonly $:
    | readonly [node: number]
    | readonly [node: number, component: number]
    | readonly ['Color', r: number, g: number, b: number, a: number]
    | readonly ['Vec2', x: number, y: number]
    | readonly ['EventHandler', target: Mark | null, component: string, method: string, data: string]
    /** An asset by its type and path. */
    | readonly [type: keyof Assets, path: string];
}
