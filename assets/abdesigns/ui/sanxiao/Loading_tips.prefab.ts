import { image } from '../../../kit';

/** A page of the help: the game puts its picture in. */
export default image('ui/loading/firstTypeImg/Loading_tips_1', { size: [560, 400] });
