import { between, list, sheet } from '../../../../kit';
import { node } from '../../../../prefab';

const rows = list({ size: [688, 800], gap: 8, row: 'ui/cz/charge/charge_item' });
rows.child('view/content').with('ChargeLayoutRender');

const root = node({ size: [720, 1280] }, [sheet({ top: 268 }).add(between(rows, 18, 0))]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ChargeView', { list: rows });
