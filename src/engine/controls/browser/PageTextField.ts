import { HorizontalAlign } from '../../drawing/Label';
import { familyOf, lineHeightOf } from '../../text/TextLook';
import type { SceneNode } from '../../scene/SceneNode';
import { EditBox } from '../EditBox';
import { type TextField, typing } from '../typing';
import { placeOnPage, screenBox } from './placeOnPage';

/** The distance between the text field and the keyboard, in pixels. */
const MARGIN = 12;

type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * Places a text field of the page over the edit box that is being edited, so that keyboards, input methods, selecting
 * and pasting work as usual. The page creates one for its canvas.
 */
export class PageTextField implements TextField {
  private field: Field | null = null;
  private box: EditBox | null = null;
  /** How far the canvas has moved up because of the keyboard, in pixels. */
  private raised = 0;
  private frame = 0;
  private style = '';

  constructor(private readonly canvas: HTMLCanvasElement) {
    typing.field = this;
    canvas.addEventListener('pointerdown', () => typing.box?.blur());
  }

  open(box: EditBox): void {
    const field = document.createElement(box.multiline ? 'textarea' : 'input');
    this.field = field;
    this.box = box;
    if (box.password) field.setAttribute('type', 'password');
    field.value = box.text;
    this.style = '';
    this.listen(field, box);
    document.body.append(field);
    this.follow(field, box);
    // This must happen during the tap that opened the field, or phones show no keyboard.
    field.focus({ preventScroll: true });
    field.setSelectionRange(field.value.length, field.value.length);
  }

  close(): void {
    const [field, box] = [this.field, this.box];
    this.field = null;
    this.box = null;
    cancelAnimationFrame(this.frame);
    // Also takes over a word that an input method is still composing.
    if (field) box?.type(fitted(field, box));
    field?.remove();
    this.raise(0);
  }

  private listen(field: Field, box: EditBox): void {
    const take = (): void => {
      // Input methods may finish their word after the field was closed and its text sent.
      if (field !== this.field) return;
      const text = fitted(field, box);
      box.type(text);
      if (field.value === text) return;
      const behind = field.value.length - (field.selectionStart ?? field.value.length);
      field.value = text;
      field.setSelectionRange(text.length - behind, text.length - behind);
    };
    // The letters that an input method needs to compose a character are not part of the text.
    field.addEventListener('input', (event) => {
      if (!(event as InputEvent).isComposing) take();
    });
    field.addEventListener('compositionend', take);
    field.addEventListener('blur', () => {
      take();
      if (field === this.field) box.blur();
    });
    field.addEventListener('keydown', (pressed) => {
      const event = pressed as KeyboardEvent;
      const { key, isComposing } = event;
      if (key === 'Enter' && !isComposing && !box.multiline) field.blur();
      const next = key === 'Tab' && !isComposing && nextBox(box, event.shiftKey);
      if (!next) return;
      event.preventDefault();
      next.focus();
    });
  }

  /** A keyboard covers the lower part of the page: moves the canvas, and with it the field, into the visible part. */
  private reveal(field: Field): void {
    const { top, bottom } = field.getBoundingClientRect();
    const room = (window.visualViewport?.height ?? window.innerHeight) - MARGIN;
    if (bottom > room) this.raise(this.raised + Math.min(bottom - room, Math.max(top - MARGIN, 0)));
    else if (top < 0) this.raise(this.raised + top - MARGIN);
  }

  private raise(by: number): void {
    if (by === this.raised) return;
    this.raised = by;
    this.canvas.style.transform = by === 0 ? '' : `translateY(${-by}px)`;
  }

  /** Keeps the field over the box, which may move while its window opens. */
  private follow(field: Field, box: EditBox): void {
    const style = styleOf(box, this.canvas);
    if (style !== this.style) field.style.cssText = style;
    this.style = style;
    this.reveal(field);
    this.frame = requestAnimationFrame(() => this.follow(field, box));
  }
}

/** The text in the field. When it is too long, the letters before the cursor are dropped: they were typed last. */
function fitted(field: Field, { maxLength }: EditBox): string {
  const { value } = field;
  const excess = maxLength > 0 ? [...value].length - maxLength : 0;
  if (excess <= 0) return value;
  const cursor = field.selectionStart ?? value.length;
  const before = [...value.slice(0, cursor)];
  return before.slice(0, Math.max(before.length - excess, 0)).join('') + value.slice(cursor);
}

/** The next edit box of the same window, or the previous one. */
function nextBox(box: EditBox, isBack: boolean): EditBox | null {
  const boxesIn = (node: SceneNode) => node.findComponents(EditBox).filter((one) => one.enabledInHierarchy);
  let { parent } = box.node;
  while (parent && boxesIn(parent).length < 2) parent = parent.parent;
  const boxes = parent ? boxesIn(parent) : [];
  const at = boxes.indexOf(box) + (isBack ? -1 : 1);
  return boxes[(at + boxes.length) % boxes.length] ?? null;
}

/** The CSS that places the text field over the edit box and gives its letters the same look. */
function styleOf({ node, textLabel, multiline }: EditBox, canvas: HTMLCanvasElement): string {
  const { pixels, area, css } = placeOnPage(node, canvas);
  const style = [
    `${css};box-sizing:border-box;margin:0;padding:0;border:0;outline:0;background:none;resize:none`,
  ];
  if (textLabel === null) return style.join(';');
  const text = screenBox(textLabel.node);
  const { r, g, b, a } = textLabel.color;
  const { family, weight } = familyOf(textLabel.font, textLabel.bold);
  const scale = textLabel.node.worldScale.y * pixels;
  const lineHeight = multiline ? `${lineHeightOf(textLabel) * scale}px` : 'normal';
  style.push(
    `font:${weight} ${textLabel.fontSize * scale}px/${lineHeight} ${family},sans-serif`,
    `color:rgba(${r},${g},${b},${a / 255})`,
    `text-align:${HorizontalAlign[textLabel.horizontalAlign].toLowerCase()}`,
  );
  if (textLabel.horizontalAlign === HorizontalAlign.LEFT)
    style.push(`padding-left:${(text.x - area.x) * pixels}px`);
  if (multiline) style.push(`padding-top:${(area.top - text.top) * pixels}px`);
  return style.join(';');
}
