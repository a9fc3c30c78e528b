import { call } from '../../../prefab';
import { resultPanel } from './resultPanel';

const { root, close, fields } = resultPanel({ title: 112, players: 36, cards: -172, close: -372 });
const view = root.with('ArenaWinComp', fields);
close.set({ clickEvents: [call(view, 'clickClose')] });
export default view;
