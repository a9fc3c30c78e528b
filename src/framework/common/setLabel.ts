import { Label, type SceneNode } from '../../engine';

/** Writes on a label below a node: `setLabel(row, 'name', hero.name)`. */
export function setLabel(node: SceneNode, path: string, text: string | number): void {
  node.find(path)!.getComponent(Label)!.text = String(text);
}
