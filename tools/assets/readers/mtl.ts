import { asset } from '../../../assets/prefab';
import type { MaterialSource } from '../../../assets/sources';
import type { Reader } from '../Made';

export const read: Reader = ({ effect, values = {} }: MaterialSource) => ({
  data: { effect: asset('ShaderEffect', effect), values },
});
