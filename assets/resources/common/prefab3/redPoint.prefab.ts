import { redDot } from '../../../kit';

export default redDot().with('RedNodeComp');
