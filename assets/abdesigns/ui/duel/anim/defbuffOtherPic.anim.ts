import { buffBannerClip } from '../buffBannerClip';

export default buffBannerClip(-1);
