import { getBindSysTree } from '../framework/ecs/Bind';
import { Singleton } from '../framework/ecs/Singleton';
import { Red } from './Red';
import { RedViewTree } from './RedViewTree';
import { SysIdViewTree } from './SysIdViewTree';

/** Keeps the tree of red dots and the tree of screens and their tabs. */
export class ViewTreeMgr extends Singleton<ViewTreeMgr>() {
  readonly redTree = new RedViewTree();
  readonly sysIdTree = new SysIdViewTree();

  init(): void {
    this.redTree.buildTreeByUrl(Red.tree);
    this.sysIdTree.buildTreeByUrl(getBindSysTree());
  }

  override onDestroyInstance(): void {
    super.onDestroyInstance();
    this.redTree.dispose();
    this.sysIdTree.dispose();
  }
}
