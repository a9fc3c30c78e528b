import { call } from '../../../prefab';
import { resultPanel } from './resultPanel';

const { root, close, fields } = resultPanel({ title: -112, players: -180, cards: -364, close: -530 });
const view = root.with('ArenaLoseComp', fields);
close.set({ clickEvents: [call(view, 'clickClose')] });
export default view;
