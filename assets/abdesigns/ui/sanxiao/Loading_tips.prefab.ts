import { image } from '../../../kit';

/** A page of the help. Code replaces its picture. */
export default image('ui/loading/firstTypeImg/Loading_tips_1', { size: [560, 400] });
