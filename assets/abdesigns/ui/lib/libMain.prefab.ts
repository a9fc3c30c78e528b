import { between, countrySift, page, scroller, sheet } from '../../../kit';

const sift = countrySift({ at: [0, -62] });
const families = scroller({ size: [720, 900], gap: 0 });

const root = page({ title: 7104032, help: 3140031 }, [
  sheet({ top: 104 }, [sift]).add(between(families, 120, 0)),
]);
export default root.with('LibMainUI', {
  countrySift: sift,
  listContent: families.child('view/content'),
  listScrollView: families,
});
