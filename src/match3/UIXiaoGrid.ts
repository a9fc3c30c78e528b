import { type ClipPlayer, component, SceneNode, SizeMode, Sprite, SpriteType } from '../engine';
import { formats } from '../framework/common/format';
import { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import type { AddPrefabComp } from '../ui/systems/AddPrefabComp';
import { playerOf, showPicture } from './boardPictures';
import { getQuality, isHeroId } from './boardResources';
import { type LightData, LightDirection, UILight } from './UILight';
import { XiaoData } from './XiaoData';

declare global {
  interface Components {
    UIXiaoGrid: UIXiaoGrid;
  }
}

type Pair = readonly [x: number, y: number];
interface Look {
  picture: string;
  /** If missing, the size follows from the gap between cells and the line's width. */
  size?: Pair;
  anchor: Pair;
}

const EDGE: Look = { picture: 'zhandou_ui_18', size: [80, 15], anchor: [1, 0] };
const OUTER: Look = { picture: 'zhandou_ui_19', size: [26, 26], anchor: [1, 0] };
const INNER: Look = { picture: 'zhandou_ui_20', anchor: [1, 0] };
const INNER_BELOW: Look = { picture: 'zhandou_ui_20', anchor: [0, 1] };
const LINE = 9;

/** How each mark is drawn, in the coordinates of the cell's prefab, which is 100 wide. */
const LIGHTS: Readonly<Record<LightDirection, readonly [look: Look, scale: Pair, angle: number, at: Pair]>> =
  {
    [LightDirection.leftDown_leftUp]: [INNER, [-1, 1], 180, [-51, -40]],
    [LightDirection.leftDown_rightDown]: [INNER_BELOW, [-1, 1], 0, [-40, -51]],
    [LightDirection.rightDown_leftDown]: [INNER_BELOW, [1, 1], 0, [40, -51]],
    [LightDirection.rightDown_rightUp]: [INNER, [1, 1], 180, [51, -40]],
    [LightDirection.left]: [EDGE, [1, 1], 90, [-51, 40]],
    [LightDirection.right]: [EDGE, [1, -1], 90, [51, 40]],
    [LightDirection.up]: [EDGE, [1, -1], 180, [-40, 51]],
    [LightDirection.down]: [EDGE, [1, 1], 180, [-40, -51]],
    [LightDirection.leftUp]: [OUTER, [1, 1], 0, [-40, 40]],
    [LightDirection.leftDown]: [OUTER, [1, 1], 90, [-40, -40]],
    [LightDirection.rightUp]: [OUTER, [1, -1], 180, [40, 40]],
    [LightDirection.rightDown]: [OUTER, [1, -1], 90, [40, -40]],
  };

/** Indexes of the selection's animation clips. */
const MERGED = 0;
const TOUCHED = 1;

@component('UIXiaoGrid')
export class UIXiaoGrid extends EntityView {
  /** The ground below the piece, with the board's outline beside it. */
  ground!: SceneNode;
  /** The frame of an organ. */
  toolBg!: Sprite;
  /** The guide's animation, loaded when a guide points at the cell. */
  guideSelect!: AddPrefabComp;
  selectAnim!: ClipPlayer;
  /** Called when a selection animation has ended. */
  onSelected: (() => void) | null = null;

  private guide: SceneNode | null = null;
  private isGuideShown = false;

  override onLoad(): void {
    const { selectAnim } = this;
    selectAnim.node.active = false;
    selectAnim.events.on('finished', () => {
      selectAnim.node.active = false;
      this.onSelected?.();
    });
  }

  override onDestroy(): void {
    super.onDestroy();
    this.ground.destroy();
  }

  /** Moves the ground to a layer below all cells, because outlines reach over the ground of neighbouring cells. */
  layGround(layer: SceneNode): void {
    const { ground, node } = this;
    ground.parent = layer;
    ground.position = node.position;
    ground.scale = node.scale;
  }

  /** Shows the frame of an organ. Heroes, empty cells and stones have none. */
  setHeroId(gridType: number, heroId: number): void {
    const isOrgan = heroId > 0 && !isHeroId(heroId) && gridType <= 0;
    this.toolBg.node.active = isOrgan;
    if (isOrgan) showPicture(this.toolBg, this, formats(PathDefine.toolBgQuality, getQuality(heroId)));
  }

  showTouched(show: boolean): void {
    this.selectAnim.node.active = show;
    if (show) this.selectAnim.play(TOUCHED);
    else this.selectAnim.stop();
  }

  playMerged(): void {
    this.selectAnim.node.active = true;
    this.selectAnim.play(MERGED);
  }

  addGuideSlectAnim(): void {
    this.guideSelect.enabled = true;
    void this.guideSelect.addView(null, this, this.addGuideSelectAnim);
  }

  addGuideSelectAnim(node: SceneNode): void {
    this.guide = node;
    this.showGuide();
  }

  /** Shows or hides the guide's animation. May be called before the animation is loaded. */
  playGuideSelectAnim(show: boolean): void {
    this.isGuideShown = show;
    this.showGuide();
  }

  addLight(direction: LightDirection, data?: LightData): void {
    const [{ picture, size, anchor }, scale, angle, at] = LIGHTS[direction];
    const node = new SceneNode(LightDirection[direction]);
    const corner = LINE + XiaoData.MIDDLE;
    node.setSize(...(size ?? [corner, corner]));
    node.setAnchor(...anchor);
    node.setScale(...scale);
    node.angle = angle;
    node.setPosition(...at);
    const sprite = node.addComponent(Sprite);
    sprite.type = SpriteType.SLICED;
    sprite.sizeMode = SizeMode.CUSTOM;
    const light = node.addComponent(UILight);
    light.direction = direction;
    this.ground.addChild(node);
    showPicture(sprite, this, `${PathDefine.xiaoPath.head}/img3/${picture}/spriteFrame`);
    if (data) light.updateData(data);
  }

  private showGuide(): void {
    const { guide, isGuideShown } = this;
    if (!guide) return;
    guide.active = isGuideShown;
    const player = playerOf(guide);
    if (isGuideShown) player?.play();
    else player?.stop();
  }
}
