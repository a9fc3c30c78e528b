import { Label } from '../drawing/Label';
import { measureLabel } from './layOutLabel';

export { escapeMarkup } from './parseMarkup';
export { RichText } from './RichText';

Label.measure = measureLabel;
