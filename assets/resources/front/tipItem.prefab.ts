import { AS_NEEDED, COLUMN, COMMON, image, label } from '../../kit';
import { clip, node } from '../../prefab';

/** A short message whose height depends on its text. Code shows it when its clip starts. */
const words = label({ name: 'label_desc', style: 'tip', wrap: 500 });
const ground = image(`${COMMON}/tip`, { name: 'img_bg', size: [660, 76], hidden: true }).add(words);
ground.with('Layout', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 18,
  paddingBottom: 20,
});

export default node({ size: [660, 76] }, [ground]).with('ClipPlayer', {
  clips: [clip('resources/front/tipFloat')],
});
