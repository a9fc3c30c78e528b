import {
  AlignMode,
  Camera,
  Canvas,
  Clear,
  clock,
  Color,
  InputBlocker,
  isValid,
  Layer,
  Prefab,
  SceneNode,
  scenes,
  Widget,
} from '../../engine';
import { Switch } from '../Switch';
import { LogLevel } from '../../base/LOG';
import { LayerLevel } from './LayerLevel';
import { LoadMgr } from './LoadMgr';
import type { ViewClass, ViewImpl } from './ViewImpl';
import { WindowMgr } from './WindowMgr';

const CAMERA_HEIGHT = 1000;
/** The longest time in milliseconds for which the launch covers the game */
const LONGEST_COVER = 4000;

/** Shows the views of the launch, each at most once, until the game's own screens take over. */
export class MainSceneMgr {
  private static instance: MainSceneMgr | null = null;

  static getInstance(): MainSceneMgr {
    return (MainSceneMgr.instance ??= new MainSceneMgr());
  }

  /** Stays when scenes change. It first carries the start-up component, then the game's. */
  persistNode: SceneNode | null = null;
  private root: SceneNode | null = null;
  private readonly layers = new Map<number, SceneNode>();
  private readonly views = new Map<string, ViewImpl>();
  private readonly coming = new Map<string, Promise<ViewImpl>>();

  /** True from `runScene` until `destroyRoot` */
  get isShown(): boolean {
    return isValid(this.root);
  }

  /** Creates the canvas with its layers in the running scene. */
  runScene(persistNode: SceneNode): void {
    this.persistNode = persistNode;
    WindowMgr.calculate();
    const root = new SceneNode('Canvas');
    root.setSize(WindowMgr.canvasWidth, WindowMgr.canvasHeight);
    const eye = new SceneNode('Camera');
    eye.setPosition(0, 0, CAMERA_HEIGHT);
    const camera = eye.addComponent(Camera);
    camera.clear = Clear.DEPTH;
    camera.clearColor = Color.BLACK;
    camera.visibility = Layer.UI_2D | Layer.UI_3D | Layer.FIRST_USER;
    root.addComponent(Canvas).camera = camera;
    fill(root);
    root.addChild(eye);
    this.root = root;
    scenes.running!.addChild(root);
    for (let level = 0; level < LayerLevel.none_end; level++) {
      const layer = new SceneNode(LayerLevel[level]);
      layer.setSize(WindowMgr.canvasWidth, WindowMgr.canvasHeight);
      fill(layer);
      this.layers.set(level, layer);
      root.addChild(layer);
    }
  }

  /**
   * Opens a view at the top of a layer. A view that is open or loading already moves to the top, but keeps its old
   * parameter. If something cannot be loaded, the view has no node.
   */
  async addNode<V extends ViewImpl>(
    type: ViewClass<V>,
    name: string,
    layer: LayerLevel,
    param?: V['param'],
  ): Promise<V | null> {
    const parent = this.layers.get(layer);
    if (parent === undefined) {
      if (Switch.logs(LogLevel.Error)) console.error(`not found layer:${layer}`);
      return null;
    }
    const open = this.views.get(name) as V | undefined;
    if (open && isValid(open.node)) {
      parent.addChild(open.node);
      return open;
    }
    let coming = this.coming.get(name);
    if (coming === undefined) {
      coming = this.make(type, name, param).finally(() => this.coming.delete(name));
      this.coming.set(name, coming);
    }
    const view = (await coming) as V;
    if (isValid(view.node)) parent.addChild(view.node);
    return view;
  }

  /** Creates a view. It has a node unless something cannot be loaded, or the layers were removed meanwhile. */
  private async make<V extends ViewImpl>(type: ViewClass<V>, name: string, param: V['param']): Promise<V> {
    const root = this.root;
    const view = new type();
    view.onLoadBefore();
    const loader = LoadMgr.getInstance();
    const isLoaded = await loader.onLoadAssets([...view.loads, [view.prefab, Prefab]]);
    if (!isLoaded || !isValid(root)) return view;
    view.param = param;
    view.node = (loader.get(view.prefab) as Prefab).instantiate();
    view.onInit();
    this.views.set(name, view);
    return view;
  }

  isOpen({ NAME }: { readonly NAME: string }): boolean {
    return isValid(this.views.get(NAME)?.node);
  }

  removeNode(view: ViewImpl): void {
    for (const [name, one] of this.views) if (one === view) this.views.delete(name);
    view.onDestory();
    if (isValid(view.node)) view.node.destroy();
  }

  removeNodeByName(name: string): void {
    const view = this.views.get(name);
    this.views.delete(name);
    if (view) this.removeNode(view);
  }

  /**
   * Until the launch ends, its picture covers the game and blocks taps, so that players don't see the first screen
   * appear piece by piece. The time is limited, because the game may ask a question behind it. Resolves when the
   * picture gives way by itself.
   */
  async coverGame(): Promise<void> {
    const root = this.root;
    if (!isValid(root)) return;
    const blocker = root.addComponent(InputBlocker);
    root.siblingIndex = Infinity;
    await clock.sleep(LONGEST_COVER);
    if (!isValid(root)) return;
    blocker.destroy();
    root.siblingIndex = 0;
  }

  /** Ends the launch: removes all its views, its assets and its start-up component. */
  destroyRoot(): void {
    if (isValid(this.root)) this.root.destroy();
    this.root = null;
    this.layers.clear();
    this.views.clear();
    this.persistNode?.getComponent('App')?.destroy();
    LoadMgr.getInstance().unLoadAll();
  }

  /** Called before a restart; also stops the component that updates the game each frame. */
  destroy(): void {
    if (isValid(this.persistNode)) this.persistNode.getComponent('Persist')?.destroy();
    if (MainSceneMgr.instance === this) MainSceneMgr.instance = null;
    this.views.clear();
  }
}

function fill(node: SceneNode): void {
  const widget = node.addComponent(Widget);
  widget.isAlignTop = widget.isAlignBottom = widget.isAlignLeft = widget.isAlignRight = true;
  widget.alignMode = AlignMode.ALWAYS;
}
