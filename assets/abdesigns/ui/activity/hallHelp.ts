import type { HelpDescId } from '../../../../src/base/HelpIdDefine';
import { belowNotch, helpButton } from '../../../kit';
import { TOUCH } from '../../../kit/measures';
import { node } from '../../../prefab';

/** The help of one tab of the welfare hall, beside the hall's title. */
export const hallHelp = (help: HelpDescId) =>
  belowNotch(node({ name: 'rules', size: [720, TOUCH] }, [helpButton(help, { at: [-164, 0] })]));
