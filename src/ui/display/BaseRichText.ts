import { component, RichText, type Span } from '../../engine';

declare global {
  interface Components {
    BaseRichText: BaseRichText;
  }
}

/**
 * A rich text that, if it has a largest width, ignores single line breaks: only `<br/>` and empty lines break the text.
 */
@component('BaseRichText')
export class BaseRichText extends RichText {
  get labelHeight(): number {
    return this.layout.size.y;
  }

  override parse(): readonly Span[] {
    const spans = super.parse();
    return this.maxWidth > 0 ? spans.map((span) => ({ ...span, text: joinLines(span.text) })) : spans;
  }
}

/** Joins the lines. Each empty line except the last stays as a line break. */
function joinLines(text: string): string {
  const lines = text.split('\n');
  if (lines.at(-1) === '') lines.pop();
  return lines.map((line) => line || '\n').join('');
}
