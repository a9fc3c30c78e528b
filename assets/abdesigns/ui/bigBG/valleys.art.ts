import { each, sheet } from '../../../art';
import { backdrop, contested } from '../../../kit/scenery';
import { lands } from '../../../kit/scenery/lands';

/** The lands in which workshops stand. */
export default sheet(each('valley_{0}', [1, 2, 3, 4], (number) => backdrop(contested(lands[number - 1]))));
