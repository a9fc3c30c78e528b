import { HorizontalAlign } from '../../drawing/Label';
import { familyOf, lineHeightOf } from '../../text/TextLook';
import type { EditBox } from '../EditBox';
import { type TextField, typing } from '../typing';
import { placeOnPage, screenBox } from './placeOnPage';

type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * Lays a text field of the page over the edit box that is being edited, so that keyboards, input methods, selecting
 * and pasting work as everywhere. The page makes one for its canvas.
 */
export class PageTextField implements TextField {
  #field: Field | null = null;
  #frame = 0;
  #style = '';

  constructor(private readonly canvas: HTMLCanvasElement) {
    typing.field = this;
    canvas.addEventListener('pointerdown', () => typing.box?.blur());
  }

  open(box: EditBox): void {
    const field = document.createElement(box.multiline ? 'textarea' : 'input');
    this.#field = field;
    if (box.password) field.setAttribute('type', 'password');
    field.value = box.text;
    this.#style = '';
    this.#listen(field, box);
    document.body.append(field);
    this.#follow(field, box);
    // Within the tap that opened it, or phones show no keyboard.
    field.focus({ preventScroll: true });
    field.setSelectionRange(field.value.length, field.value.length);
  }

  close(): void {
    const field = this.#field;
    this.#field = null;
    cancelAnimationFrame(this.#frame);
    field?.remove();
  }

  #listen(field: Field, box: EditBox): void {
    const take = (): void => {
      box.type(field.value);
      if (field.value !== box.text) field.value = box.text;
    };
    // While an input method composes a character, its letters are no text yet.
    field.addEventListener('input', (event) => {
      if (!(event as InputEvent).isComposing) take();
    });
    field.addEventListener('compositionend', take);
    field.addEventListener('blur', () => {
      if (field !== this.#field) return;
      take();
      box.blur();
    });
    field.addEventListener('keydown', (event) => {
      const { key, isComposing } = event as KeyboardEvent;
      if (key === 'Enter' && !isComposing && !box.multiline) field.blur();
    });
  }

  /** Keeps the field over the box, which may move while its window opens. */
  #follow(field: Field, box: EditBox): void {
    const style = styleOf(box, this.canvas);
    if (style !== this.#style) field.style.cssText = style;
    this.#style = style;
    this.#frame = requestAnimationFrame(() => this.#follow(field, box));
  }
}

/** Where the box is on the page, and how its letters look. */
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
