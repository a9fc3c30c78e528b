import { Label } from '../drawing/Label';
import { measureLabel } from './layOutLabel';

export { linesOf } from './layOutLabel';
export { letters, lettersFor } from './lettersFor';
export { escapeMarkup, type Span } from './parseMarkup';
export { RichText } from './RichText';

Label.measure = measureLabel;
