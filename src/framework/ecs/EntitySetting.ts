import { Color } from '../../engine';

/** How long a closed screen keeps its resources, so that it opens again at once. */
export enum UnloadDelayLevel {
  now = 0,
  sec_5 = 1,
  sec_10 = 2,
  min_5 = 3,
}

export enum DynamicTexSize {
  Size_512 = 0,
  Size_1024 = 1,
  Size_2048 = 2,
}

/** The values behind the settings of screens. */
export const EntitySetting = {
  UnloadDelayLevel,
  /** In milliseconds. */
  unloadDelayCfg: {
    [UnloadDelayLevel.now]: undefined,
    [UnloadDelayLevel.sec_5]: 5000,
    [UnloadDelayLevel.sec_10]: 10000,
    [UnloadDelayLevel.min_5]: 300000,
  } as Readonly<Record<UnloadDelayLevel, number | undefined>>,
  defaultUnloadDelay: UnloadDelayLevel.sec_5,

  DynamicTexSize,
  /** The side in pixels. */
  dynamicTexSizeCfg: {
    [DynamicTexSize.Size_512]: 512,
    [DynamicTexSize.Size_1024]: 1024,
    [DynamicTexSize.Size_2048]: 2048,
  } as Readonly<Record<DynamicTexSize, number>>,
  default_dynamic_tex_size: DynamicTexSize.Size_1024,

  /** 70 per cent black. */
  defaultMaskColor: new Color(0, 0, 0, 178.5),
};
