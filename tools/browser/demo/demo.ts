// A page with everything that the engine can draw, for looking at it and for checks.
import {
  BlendFactor,
  Camera,
  Clear,
  clock,
  Collage,
  Color,
  FillType,
  Font,
  frames,
  Graphics,
  HorizontalAlign,
  Label,
  LabelOutline,
  LabelShadow,
  Layer,
  Mask,
  Material,
  Overflow,
  RenderTexture,
  RichText,
  Scene,
  SceneNode,
  scenes,
  ShaderEffect,
  Skeleton,
  SkeletonData,
  type SkeletonJson,
  Sprite,
  SpriteFrame,
  SpriteType,
  tween,
  Vec2,
} from '../../../src/engine';
import { takeFont } from '../../../src/engine/pixi/letters';
import { allDrawn, startScreen } from '../../../src/engine/pixi/startScreen';
import { familyOf, widthsOf } from '../../../src/engine/text/TextLook';
import { mix } from './mix';
import { loadPictures } from './pictures';
import { playTone, soundTime } from './tone';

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

/** Adds a figure with two stars, one of them on an arm that is turned by 90 degrees. */
function addFigure(parent: SceneNode, { star }: Pictures): void {
  const size = { width: 60, height: 60 };
  const json: SkeletonJson = {
    bones: [{ name: 'root' }, { name: 'arm', parent: 'root', x: 60, rotation: 90 }],
    slots: [
      { name: 'body', bone: 'root', attachment: 'star' },
      { name: 'hand', bone: 'arm', attachment: 'star', color: '80ff80ff' },
    ],
    skins: [{ name: 'default', attachments: { body: { star: size }, hand: { star: { ...size, x: 40 } } } }],
    animations: {},
  };
  add(parent, -260, -480).addComponent(Skeleton).data = new SkeletonData(json, { star });
}

/** A shader that colours the left half red and the lower half blue, depending on `corner`. */
const HALVES = `
in vec2 vUV;
in vec2 vPlace;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform vec3 corner;
void main(void) {
  vec3 color = vec3(step(vPlace.x, 0.5), 0.0, step(0.5, vPlace.y)) * corner;
  finalColor = vec4(color, 1.0) * vColor * texture(uTexture, vUV).a;
}`;

function addMaterial(parent: SceneNode, { disc, button }: Pictures): void {
  const material = new Material(new ShaderEffect(HALVES));
  material.set('corner', [1, 1, 1]);
  sprite(add(parent, 0, -480, 120, 120), disc, { material });
  sprite(add(parent, 0, -590, 200, 64), button, { material, type: SpriteType.SLICED });
  const light = material.copy();
  light.blend = [BlendFactor.SRC_ALPHA, BlendFactor.ONE];
  sprite(add(parent, -130, -590, 40, 40), button, { material: light, color: new Color(255, 255, 255, 128) });
}

/** Adds a layer that is drawn separately, because its content changes often. */
function addEffects(parent: SceneNode, { star }: Pictures): void {
  const layer = add(parent, 220, -480);
  layer['__busy__'] = true;
  layer.scale = 1.5;
  sprite(add(layer, 0, 0, 60, 60), star);
  label(add(layer, 0, -45), '暴击 x8', { font: NUMBER });
}

/**
 * Adds a masked star that only a second camera sees, and that camera's picture, which shows the whole screen in small.
 */
function addCamera(parent: SceneNode, { star }: Pictures): void {
  const view = add(parent, 300, 330, 40, 60);
  view.addComponent(Mask);
  sprite(add(view, 20, 0, 60, 60), star).layer = Layer.UI_3D;
  const target = new RenderTexture(288, 512);
  const fields = { target, visibility: Layer.UI_3D, clear: Clear.ALL, clearColor: Color.CLEAR };
  Object.assign(add(parent, 0, 0).addComponent(Camera), fields);
  sprite(add(parent, 250, -590, 144, 256), new SpriteFrame(target));
}

/** Adds a star that was copied to another texture. */
function addCopy(parent: SceneNode, { star }: Pictures): void {
  const page = new Collage(200, 200);
  page.copy(star.source, 30, 40);
  const frame = new SpriteFrame(star.source, { rect: star.rect });
  frame.moveTo(page, 30 + star.rect.x, 40 + star.rect.y);
  sprite(add(parent, 110, -480, 60, 60), frame);
}

/** Adds a row of stars, each in a texture of its own: more than 16, which is all that some phones draw at once. */
function addRow(parent: SceneNode, { star }: Pictures): void {
  for (let i = 0; i < 24; i++) {
    const page = new Collage(100, 100);
    page.copy(star.source, 0, 0);
    const frame = new SpriteFrame(star.source, { rect: star.rect });
    frame.moveTo(page, star.rect.x, star.rect.y);
    sprite(add(parent, -310 + i * 24, 622, 22, 22), frame);
  }
}

/** Adds a text that changes after the first frame, between pictures with other textures. */
function addLateText(parent: SceneNode, { disc, star }: Pictures): void {
  sprite(add(parent, 340, 600, 10, 10), disc, { material: new Material(new ShaderEffect(HALVES)) });
  const text = label(add(parent, 300, 560), '八', { fontSize: 80 });
  sprite(add(parent, 340, 560, 10, 10), star);
  frames.afterDraw(() => (text.text = '十'));
}

/** Returns the texts for which the browser needs another width than the engine expects. */
async function wrongWidths(): Promise<string[]> {
  const brush = document.createElement('canvas').getContext('2d')!;
  const fonts = [TITLE, NUMBER, ...[400, 500, 650, 800].map((weight) => new Font('Noto Sans SC', weight))];
  const texts = [
    '登录游戏 123',
    '合理安排时间，享受健康生活',
    'Shadow 98.6% (AVATAR) office file',
    '《暴击》x8',
    'Ⅷ‱👍',
  ];
  const wrong: string[] = [];
  for (const font of fonts) {
    const look = {
      ...familyOf(font, false),
      italic: false,
      size: 100,
      color: IVORY,
      outline: null,
      shadow: null,
    };
    takeFont(brush, look);
    brush.font = brush.font.replace(/\d+px/, `${look.size}px`);
    await document.fonts.load(brush.font, texts.join(''));
    for (const text of texts) {
      const real = brush.measureText(text).width;
      const ours = widthsOf(look).ofText(text) * 100;
      if (Math.abs(real - ours) > 0.5) wrong.push(`${text} in ${brush.font}: ${ours} instead of ${real}`);
    }
  }
  return wrong;
}

/**
 * Hides or shows the tab for half a second. Returns the milliseconds by which the game's clock and its sound have
 * advanced.
 */
async function timeIn(tab: 'hidden' | 'shown'): Promise<{ clock: number; sound: number }> {
  Object.defineProperty(document, 'hidden', { configurable: true, value: tab === 'hidden' });
  document.dispatchEvent(new Event('visibilitychange'));
  await new Promise((resolve) => setTimeout(resolve, 100)); // the sound card takes a moment
  const start = { clock: clock.now, sound: soundTime() };
  await new Promise((resolve) => setTimeout(resolve, 500));
  return { clock: clock.now - start.clock, sound: soundTime() - start.sound };
}

/** Counts the drawing calls in 200 ms while one node moves. */
async function drawingsWhile(shown: boolean): Promise<number> {
  const node = sprite(add(scenes.running!, 0, 0, 1, 1), pictures.star);
  node.active = shown;
  await allDrawn();
  const gl = canvas.getContext('webgl2')!;
  let count = 0;
  gl.drawElements = (...args) => {
    count++;
    WebGL2RenderingContext.prototype.drawElements.apply(gl, args);
  };
  const moves = tween(node).to(0.05, { x: 1 }).to(0.05, { x: 0 }).repeat().start();
  await new Promise((resolve) => setTimeout(resolve, 200));
  moves.stop();
  gl.drawElements = WebGL2RenderingContext.prototype.drawElements;
  node.destroy();
  return count;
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
  addFigure(scene, pictures);
  addMaterial(scene, pictures);
  addEffects(scene, pictures);
  playTone(add(scene, 0, 0));
  addCamera(scene, pictures);
  addCopy(scene, pictures);
  addRow(scene, pictures);
  addLateText(scene, pictures);
  return scene;
});
await scenes.start('demo');

const demo = {
  wrongWidths,
  timeIn,
  drawingsWhile,
  mix: (seed: number) => mix(seed, Object.values(pictures)),
};
export type Demo = typeof demo;
Object.assign(window, { demo });
await allDrawn();
document.title = 'ready';
