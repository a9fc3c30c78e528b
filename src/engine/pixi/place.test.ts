import type { Matrix } from 'pixi.js';
import { expect, test } from 'vitest';
import { SceneNode } from '../scene/SceneNode';
import { findPlace, place } from './place';

const PARENT = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 } as Matrix;

test.each([0, 0.25, 45, 90, 179.9, 359.999, 360, 3600.5, -0.1, -90, -360, -725.3])(
  'findPlace turns a node by %f degrees',
  (angle) => {
    const node = new SceneNode();
    node.angle = angle;
    findPlace(node, PARENT);
    const [cos, sin] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
    [cos, -sin, sin, cos].forEach((number, i) => expect(place[i]).toBeCloseTo(number, 12));
  },
);
