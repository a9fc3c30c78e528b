import { heroSkill } from '../../../../kit';

export default heroSkill();
