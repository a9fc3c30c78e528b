import { node } from '../../../prefab';

const line = node({ name: 'line' }).with('Graphics');
const content = node({ name: 'content', hidden: true }, [line]);

export default node({ size: [700, 700] }, [content]).with('UiXiaoDrawLineArea', { line, content });
