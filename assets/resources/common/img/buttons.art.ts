import { type Picture, sheet } from '../../../art';
import { type ButtonTone, buttonTones } from '../../../kit/colours';
import { buttonPicture, checkPicture, closePicture, fieldPicture, sliderKnob } from '../../../kit/draw';
import { buttonHeights } from '../../../kit/measures';

const buttons: Record<string, Picture> = {};
for (const [size, height] of Object.entries(buttonHeights))
  for (const tone of Object.keys(buttonTones) as ButtonTone[]) {
    buttons[`btn_${tone}_${size}`] = buttonPicture(tone, height);
    if (tone !== 'disabled') buttons[`btn_${tone}_${size}_down`] = buttonPicture(tone, height, true);
  }

export default sheet({
  ...buttons,
  close: closePicture(),
  check_on: checkPicture('on'),
  check_off: checkPicture('off'),
  knob: sliderKnob(),
  field: fieldPicture(),
});
