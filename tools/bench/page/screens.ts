import { clock, frames, SceneNode } from '../../../src/engine';
import { PiecePipe } from '../../../src/engine/pixi/PiecePipe';
import { regClassNameSign } from '../../../src/framework/ecs/classSigns';
import { Entity } from '../../../src/framework/ecs/Entity';
import { freshScreens } from '../../../src/framework/ecs/testing';
import '../../../src/ui/systems/MaskSystem';
import '../../../src/ui/systems/ScreenShotSystem';

/** Milliseconds until a screen is open and the screens below it are hidden. */
const OPENING = 200;

/**
 * The number of nodes drawn with ten screens on top of each other, divided by that for one. `build` creates the content
 * of a screen.
 */
export async function measureStack(build: (root: SceneNode) => void): Promise<number> {
  class Page extends Entity {
    override isUnique = false;
    override customNode(): SceneNode {
      const root = new SceneNode('page');
      build(root);
      return root;
    }
  }
  regClassNameSign('Page')(Page);
  const { env } = await freshScreens();
  const open = async (): Promise<number> => {
    const settings = { isOcclusion: true, screenShot: true, maskOpen: true };
    void env.addEntityToStage(Page, null, null, null, null, settings);
    await clock.pass(OPENING);
    return countDrawn(env.uiCam!.node.parent!);
  };
  const one = await open();
  let all = one;
  for (let i = 1; i < 10; i++) all = await open();
  frames.stop();
  return all / one;
}

/** The number of nodes drawn in the next frame. A new node makes sure that everything is drawn again. */
function countDrawn(parent: SceneNode): number {
  const { addRenderable } = PiecePipe.prototype;
  let count = 0;
  PiecePipe.prototype.addRenderable = function (view, set) {
    if (view.pieces.length > 0) count++;
    addRenderable.call(this, view, set);
  };
  parent.addChild(new SceneNode());
  frames.update();
  frames.draw();
  PiecePipe.prototype.addRenderable = addRenderable;
  return count;
}
