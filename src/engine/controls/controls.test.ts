/*
 * Drives buttons, toggles, sliders, progress bars and edit boxes, mostly through simulated
 * touches, and compares what they report with a shared `log`. Each test begins with a fresh scene
 * and an empty log. The listeners that `button` and `toggle` attach and the handlers that `calls`
 * builds write to the same list, so an expected array also fixes the order of the reports. Touches
 * are placed by their distance from the middle of the screen, so `tap(100)` meets a node made at x
 * = 100.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { SpriteFrame } from '../assets/SpriteFrame';
import { Texture } from '../assets/Texture';
import { Label } from '../drawing/Label';
import { Sprite } from '../drawing/Sprite';
import { Component } from '../scene/Component';
import { EventHandler } from '../scene/EventHandler';
import { setErrorReport } from '../scene/errors';
import { component } from '../scene/registry';
import type { Scene } from '../scene/Scene';
import { SceneNode } from '../scene/SceneNode';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { touches } from '../touch/touches';
import { Button } from './Button';
import { EditBox } from './EditBox';
import { ProgressBar, ProgressMode } from './ProgressBar';
import { Slider, SliderDirection } from './Slider';
import { Toggle } from './Toggle';
import { ToggleGroup } from './ToggleGroup';
import { typing } from './typing';

declare global {
  interface Components {
    'test/Screen': Screen;
  }
}

const log: string[] = [];
/**
 * Saved before a test replaces it: the property is static and outlives the scene, so `afterEach`
 * has to put it back.
 */
const { beforeTap } = Button;
let scene: Scene;
beforeEach(async () => {
  scene = await freshScene();
  // Emptied in place, because the listeners and `Screen` hold this same array.
  log.length = 0;
});
afterEach(() => {
  Button.beforeTap = beforeTap;
  typing.field = null;
  setErrorReport();
});

/** A component with the methods that the prefabs call. */
@component('test/Screen')
class Screen extends Component {
  choose(control: Component, data?: string): void {
    log.push(`choose ${control.node.name} ${data}`);
  }
  /**
   * Throws so that a test can check that the handlers after it still run.
   */
  fail(): void {
    throw new Error('broken');
  }
}

/**
 * Handlers of one test share a single `Screen`, added at the first call. Call this inside a test,
 * once `scene` is set.
 */
const calls = (method: string, data = ''): EventHandler => {
  const screen = scene.getComponent(Screen) ?? scene.addComponent(Screen);
  return new EventHandler(screen.node, 'test/Screen', method, data);
};

/** A screen point, given by its distance from the middle. */
const at = (x: number, y = 0) => ({ x: 360 + x, y: 640 + y });

/**
 * No time passes between start and end, so press animations do not advance.
 */
function tap(x: number, y = 0): void {
  touches.start(0, at(x, y));
  touches.end(0, at(x, y));
}

function button(parent: SceneNode, name: string, x = 0): Button {
  const made = box(parent, name, x).addComponent(Button);
  made.node.on('click', () => log.push(`click ${name}`));
  return made;
}

test('a tap on a button runs beforeTap, then its clickEvents, then its listeners', () => {
  const errors: unknown[] = [];
  setErrorReport((error) => errors.push(error));
  const outer = button(scene, 'outer');
  const inner = button(outer.node, 'inner');
  // The middle handler throws: its error reaches the report once, and '8' and the listener still
  // follow.
  inner.clickEvents = [calls('choose', '7'), calls('fail'), calls('choose', '8')];
  Button.beforeTap = ({ node }) => log.push(`sound ${node.name}`);
  tap(0);
  expect(log).toEqual(['sound inner', 'choose inner 7', 'choose inner 8', 'click inner']);
  expect(errors).toHaveLength(1);

  log.length = 0;
  // A disabled button ignores the tap and does not pass it on to `outer`, while `click()` still
  // works and skips `beforeTap`. The first call gives three entries; after `off`, the second gives
  // only the two from `clickEvents`.
  inner.interactable = false;
  tap(0);
  inner.click();
  inner.node.off('click');
  inner.click();
  expect(log).toEqual([
    'choose inner 7',
    'choose inner 8',
    'click inner',
    'choose inner 7',
    'choose inner 8',
  ]);
});

test('a press on a button counts as a click only if the same finger ends on it', () => {
  const { node } = button(scene, 'button');
  touches.start(0, at(0));
  // Finger 1 lands while finger 0 holds the button, so its end does not count. Finger 0 may leave
  // and come back: only where it ends matters.
  touches.start(1, at(10));
  touches.move(0, at(300));
  touches.end(1, at(10));
  touches.move(0, at(20));
  touches.end(0, at(20));
  expect(log).toEqual(['click button']);
  touches.start(0, at(0));
  touches.end(0, at(300));
  touches.start(0, at(0));
  // Switching the node off in the middle of a press drops the press, even if the node is on again
  // before the finger lifts.
  node.active = false;
  node.active = true;
  touches.end(0, at(0));
  expect(log).toHaveLength(1);
});

test('a button shows that it is pressed or disabled, and keeps pictures that others have set', () => {
  const [usual, pressed, disabled, other] = Array.from(
    { length: 4 },
    () => new SpriteFrame(new Texture(null, 9, 9)),
  );
  const { node } = Object.assign(button(scene, 'button'), {
    pressed,
    disabled,
    pressScale: 0.9,
    pressDepth: 6,
  });
  const sprite = node.addComponent(Sprite);
  sprite.frame = usual!;
  const label = box(node, 'Label', 0, 3);
  // A scale other than 1 shows that `pressScale` multiplies the node's own: 2 * 0.9 = 1.8. The
  // label sinks in local units, 3 - 6 = -3.
  node.setScale(2);
  touches.start(0, at(0));
  clock.advance(100);
  expect([sprite.frame, node.scaleX, label.y]).toEqual([pressed, 1.8, -3]);
  touches.move(0, at(300));
  // Picture and label return as soon as the finger leaves; the scale is checked later because it
  // takes time.
  expect([sprite.frame, label.y]).toEqual([usual, 3]);
  touches.end(0, at(300));
  clock.advance(200);
  expect(node.scaleX).toBe(2);

  const self = node.getComponent(Button)!;
  self.interactable = false;
  expect(sprite.frame).toBe(disabled);
  self.interactable = true;
  expect(sprite.frame).toBe(usual);
  self.interactable = false;
  // The picture was replaced while the button was disabled, so enabling it must not bring back
  // `usual`.
  sprite.frame = other!;
  self.interactable = true;
  expect(sprite.frame).toBe(other);

  // Other code may show the disabled picture on a button that still takes taps.
  sprite.frame = disabled!;
  const copy = node.copy();
  scene.addChild(copy);
  expect(copy.getComponent(Sprite)!.frame).toBe(disabled);
  copy.destroy();
  // A press restores the picture it found, here `disabled`, rather than the one from the start of
  // the test.
  touches.start(0, at(0));
  expect(sprite.frame).toBe(pressed);
  touches.end(0, at(0));
  expect(sprite.frame).toBe(disabled);

  // A click that hides its button by scaling it to 0, as closing windows do.
  node.on('click', () => node.setScale(0));
  // The release animation must not overwrite the 0 that the click listener has set.
  touches.start(0, at(0));
  clock.advance(100);
  touches.end(0, at(0));
  clock.advance(200);
  expect(node.scaleX).toBe(0);
});

function toggle(parent: SceneNode, name: string, x = 0): Toggle {
  const made = box(parent, name, x).addComponent(Toggle);
  made.checkMark = box(made.node, 'mark');
  made.node.on('toggle', () => log.push(`${name} ${made.checked}`));
  return made;
}

test('a toggle reports taps and changes by code, unless silent, and a listener can undo them', () => {
  const one = toggle(scene, 'one');
  one.checkEvents = [calls('choose')];
  tap(0);
  one.checked = false;
  // Setting the same value again reports nothing, so only the tap and the first change appear,
  // with two entries each.
  one.checked = false;
  one.setSilently(true);
  expect(log).toEqual(['choose one undefined', 'one true', 'choose one undefined', 'one false']);
  expect(one.checkMark!.active).toBe(true);
  // Runs after the logging listener. The tap unchecks the toggle and adds entries five and six;
  // the silent undo adds none.
  one.node.on('toggle', () => one.setSilently(true));
  tap(0);
  expect([one.checked, one.checkMark!.active, log.length]).toEqual([true, true, 6]);
});

test('a ToggleGroup keeps one toggle checked, and reports which one', () => {
  const parent = box(scene, 'group', 0, 0, 400);
  const group = parent.addComponent(ToggleGroup);
  group.checkEvents = [calls('choose')];
  parent.on('toggle', ({ node }) => log.push(`chosen ${node.siblingIndex}`));
  const [a, b] = [toggle(parent, 'a', -100), toggle(parent, 'b', 100)];
  a.setSilently(true);
  // The old toggle is unchecked before the new one reports, and the group reports last. The second
  // tap changes nothing, since it would leave no toggle checked.
  tap(100);
  tap(100);
  expect(log).toEqual(['a false', 'b true', 'choose b undefined', 'chosen 1']);
  log.length = 0;
  // Even a silent change unchecks the other toggle, and that one stays silent too.
  a.setSilently(true);
  expect([a.checked, b.checked, log]).toEqual([true, false, []]);
  group.allowNone = true;
  // With `allowNone` the checked toggle can be tapped off; the group itself then reports nothing.
  tap(-100);
  expect([a.checked, log]).toEqual([false, ['a false']]);
});

test('a ToggleGroup keeps one toggle checked even before its toggles have loaded', () => {
  const parent = new SceneNode('tabs');
  parent.addComponent(ToggleGroup);
  const [a, b] = [toggle(parent, 'a', -100), toggle(parent, 'b', 100)];
  // Both are checked while `parent` is outside the scene. After it is added, only `b` is still
  // checked, the mark of `a` is hidden, and no listener has been called.
  a.checked = true;
  b.checked = true;
  scene.addChild(parent);
  expect([a.checked, a.checkMark!.active, b.checked, log]).toEqual([false, false, true, []]);
});

test('a slider follows the finger from where it was gripped, and a listener can change its progress', () => {
  const bar = box(scene, 'bar', 0, 0, 200, 10);
  const handle = box(bar, 'handle', 0, 0, 40, 40);
  const slider = Object.assign(bar.addComponent(Slider), { handle, slideEvents: [calls('choose')] });
  slider.progress = 0.5;
  expect([handle.x, log]).toEqual([0, []]);
  bar.on('slide', () => {
    log.push(`slide ${slider.progress.toFixed(2)}`);
    slider.progress = Math.round(slider.progress * 10) / 10;
  });
  // y = 18 misses the bar, which reaches 5 up, but hits the handle, which reaches 20. The grip is
  // 10 right of the handle's centre, so moving to 34 puts the centre at 24: (24 + 100) / 200 =
  // 0.62. The listener rounds that to 0.6, which is x = 20, without causing another report.
  touches.start(0, at(10, 18));
  touches.move(0, at(34, 18));
  expect([log, handle.x]).toEqual([['choose bar undefined', 'slide 0.62'], expect.closeTo(20)]);
  touches.move(0, at(500, 18));
  touches.end(0, at(500, 18));
  expect(slider.progress).toBe(1);
  // This tap misses the handle, now at the right end, so the progress jumps to (-60 + 100) / 200 =
  // 0.2. On the vertical bar of 300 that is 0.2 * 300 - 150 = -90.
  tap(-60);
  expect(slider.progress).toBe(0.2);
  slider.direction = SliderDirection.VERTICAL;
  bar.setSize(10, 300);
  expect(handle.y).toBe(-90);
});

test('a button and a slider let go of a finger even if another node stops its touch-end', () => {
  const panel = box(scene, 'panel', 0, 0, 600, 200);
  const pressed = Object.assign(button(panel, 'button', -200), { pressDepth: 6 });
  const label = box(pressed.node, 'Label');
  const bar = box(panel, 'bar', 0, 0, 200, 10).addComponent(Slider);
  for (const x of [-200, 0]) {
    // Capturing on the panel stops the event before the control gets it, and `once` limits this to
    // a single tap. The later taps work only if the controls have let go of the finger.
    panel.on('touch-end', (touch) => touch.stopNow(), panel, { capture: true, once: true });
    tap(x);
  }
  expect([label.y, log]).toEqual([0, []]);
  tap(-200);
  tap(50);
  expect([log, bar.progress]).toEqual([['click button'], 0.75]);
});

test.each([
  [0.25, 50],
  [7, 200],
  [-1, 0],
  [0 / 0, 0],
])('a progress of %d makes the bar %d long', (progress, length) => {
  // Starts at 7 x 7, a size that no case expects, so each mode has to set its own side.
  const bar = box(scene, 'bar', 0, 0, 7, 7);
  const self = Object.assign(box(scene, 'track').addComponent(ProgressBar), {
    bar,
    totalLength: 200,
    progress,
  });
  expect(bar.width).toBe(length);
  self.mode = ProgressMode.VERTICAL;
  expect(bar.height).toBe(length);
  bar.addComponent(Sprite);
  self.mode = ProgressMode.FILLED;
  expect(bar.getComponent(Sprite)!.fillRange).toBe(length / 200);
});

test('an edit box takes typed text up to its maximum length, and reports changes', () => {
  const label = (name: string): Label => box(scene, name).addComponent(Label);
  const edit = (name: string, x: number): EditBox => {
    const fields = { textLabel: label('text'), placeholderLabel: label('placeholder'), placeholder: 'name' };
    const made = Object.assign(box(scene, name, x).addComponent(EditBox), fields);
    made.node.on('text-changed', () => log.push(`${name} ${made.text}`));
    made.node.on('editing-ended', () => log.push(`${name} ended`));
    return made;
  };
  const [one, two] = [edit('one', -100), edit('two', 100)];
  const seen = () => [one.textLabel!.text, one.textLabel!.enabled, one.placeholderLabel!.enabled];
  expect([one.placeholderLabel!.text, ...seen()]).toEqual(['name', '', true, true]);
  one.maxLength = 3;
  tap(-100);
  // The emoji takes two UTF-16 units but counts as one character, so three characters fit. The
  // third call is cut to the text already there and reports nothing.
  one.type('风😀');
  one.type('风😀云雨');
  one.type('风😀云火');
  expect([seen(), log]).toEqual([
    ['风😀云', true, false],
    ['one 风😀', 'one 风😀云'],
  ]);
  one.password = true;
  expect(one.textLabel!.text).toBe('•••');

  log.length = 0;
  const opened: string[] = [];
  // Set while `one` is being edited: its end closes the field before `two` opens it, hence
  // 'closed' comes first.
  typing.field = { open: ({ node }) => opened.push(node.name), close: () => opened.push('closed') };
  two.focus();
  expect([one.focused, two.focused, two.textLabel!.enabled, log]).toEqual([
    false,
    true,
    false,
    ['one ended'],
  ]);
  // Text set by code is not reported. Disabling the box ends its editing, and afterwards neither
  // `focus` nor a tap opens it again.
  two.text = 'by code';
  two.enabled = false;
  two.focus();
  tap(100);
  expect([log, two.textLabel!.enabled]).toEqual([['one ended', 'two ended'], true]);
  expect(opened).toEqual(['closed', 'two', 'closed']);
});
