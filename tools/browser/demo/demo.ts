// A page with everything that the screen draws, to look at and to check.
import {
  Camera,
  clock,
  Color,
  FillType,
  Font,
  Graphics,
  HorizontalAlign,
  Label,
  LabelOutline,
  LabelShadow,
  Mask,
  Overflow,
  RichText,
  Scene,
  SceneNode,
  scenes,
  Sprite,
  type SpriteFrame,
  SpriteType,
  Vec2,
} from '../../../src/engine';
import { startScreen } from '../../../src/engine/pixi/startScreen';
import { loadPictures } from './pictures';

type Pictures = Awaited<ReturnType<typeof loadPictures>>;

const TITLE = new Font('Lilita One, ZCOOL KuaiLe');
const NUMBER = new Font('Lilita One, Noto Sans SC', 900);
const IVORY = Color.parse('#FFF6DC');

function add(parent: SceneNode, x: number, y: number, width = 0, height = 0): SceneNode {
  const node = new SceneNode();
  node.setPosition(x, y);
  if (width > 0) node.setSize(width, height);
  parent.addChild(node);
  return node;
}

function sprite(node: SceneNode, frame: SpriteFrame, fields: Partial<Sprite> = {}): SceneNode {
  Object.assign(node.addComponent(Sprite), { frame, ...fields });
  return node;
}

function label(node: SceneNode, text: string, fields: Partial<Label> = {}): Label {
  return Object.assign(node.addComponent(Label), { text, fontSize: 24, color: IVORY, ...fields });
}

function addGround(parent: SceneNode): void {
  const ground = add(parent, 0, 0).addComponent(Graphics);
  ground.fillColor = Color.parse('#136076');
  ground.rect(-1000, -1000, 2000, 2000);
  ground.fill();
}

function addTexts(parent: SceneNode): void {
  const title = label(add(parent, 0, 560), '登录游戏 123', { font: TITLE, fontSize: 42 });
  Object.assign(title.node.addComponent(LabelOutline), { color: Color.parse('#0B3F57'), width: 9 });
  const shade = label(add(parent, 0, 500), '健康忠告 Shadow 9%', { font: NUMBER, fontSize: 30 });
  Object.assign(shade.node.addComponent(LabelShadow), { offset: new Vec2(3, -3) });
  const advice = '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。';
  const left = HorizontalAlign.LEFT;
  label(add(parent, -180, 400, 300, 1), advice, { overflow: Overflow.WRAP, horizontalAlign: left });
  label(add(parent, 80, 440, 120, 30), '合理安排时间，享受健康生活', { overflow: Overflow.SHRINK });
  label(add(parent, 260, 440, 100, 30), '合理安排时间，享受', { overflow: Overflow.CLAMP });
  const rich = add(parent, 180, 360).addComponent(RichText);
  rich.maxWidth = 300;
  rich.text =
    '<color=#FFDB6B>已阅读并同意</color><b>用户协议</b>与<on click="open"><color=#84CEF4>隐私政策</color></on>，<outline color=#7C1D2A width=6>重要</outline>。';
}

function addSprites(parent: SceneNode, { panel, button, star, tile }: Pictures): void {
  sprite(add(parent, 0, 60, 640, 380), panel, { type: SpriteType.SLICED });
  sprite(add(parent, -220, 160, 120, 120), star);
  sprite(add(parent, -90, 160, 120, 120), star, { grey: true });
  sprite(add(parent, 40, 160, 100, 100), tile, { type: SpriteType.TILED });
  sprite(add(parent, 160, 160, 100, 100), tile, { type: SpriteType.FILLED, fillRange: 0.6 });
  const sweep = { type: SpriteType.FILLED, fillType: FillType.RADIAL, fillStart: 0.25, fillRange: -0.7 };
  sprite(add(parent, 260, 160, 100, 100), tile, sweep);
  const turned = sprite(add(parent, -220, 20, 80, 80), star, { color: new Color(255, 120, 120, 200) });
  turned.angle = 30;
  turned.scaleX = -1.2;
  const faint = add(parent, -100, 20);
  faint.opacity = 100;
  sprite(add(faint, 0, 0, 80, 80), star);
  const buttonNode = sprite(add(parent, 120, 0, 220, 88), button, { type: SpriteType.SLICED });
  label(add(buttonNode, 0, 0), '确定', { font: NUMBER, fontSize: 33, color: Color.parse('#6D3516') });
  buttonNode.on('touch-end', () => (buttonNode.opacity = 120));
}

function addMasks(parent: SceneNode, { disc, tile }: Pictures): void {
  const view = add(parent, -180, -260, 240, 160);
  view.addComponent(Mask);
  sprite(add(view, 60, 40, 240, 160), tile, { type: SpriteType.TILED });
  const inner = add(view, -60, -40, 100, 100);
  inner.addComponent(Mask).frame = disc;
  sprite(add(inner, 0, 0, 160, 160), tile);
  const lines = add(parent, 180, -260).addComponent(Graphics);
  lines.fillColor = Color.parse('#C43B36');
  lines.rect(-120, -80, 100, 60);
  lines.fill();
  lines.lineWidth = 8;
  lines.strokeColor = IVORY;
  lines.moveTo(-100, 60);
  lines.lineTo(0, -40);
  lines.lineTo(100, 60);
  lines.stroke();
  lines.circle(60, -40, 30);
  lines.fill();
}

const canvas = document.querySelector('canvas')!;
await startScreen(canvas);
const pictures = await loadPictures();
scenes.define('demo', () => {
  const scene = new Scene('demo');
  add(scene, 0, 0).addComponent(Camera);
  addGround(scene);
  addTexts(scene);
  addSprites(scene, pictures);
  addMasks(scene, pictures);
  return scene;
});
await scenes.start('demo');
await document.fonts.ready;
clock.after(100, () => (document.title = 'ready'));
