// What other folders import. Only the screen itself (./pixi) reaches deeper.
export { Asset } from './assets/Asset';
export { AudioClip } from './assets/AudioClip';
export { BytesAsset } from './assets/BytesAsset';
export { Font } from './assets/Font';
export { JsonAsset } from './assets/JsonAsset';
export { Material, type Uniform } from './assets/Material';
export { type FindAsset, Prefab } from './assets/Prefab';
export type { ComponentFields, Mark, NodeData, NodeFields, PrefabData } from './assets/PrefabData';
export { ShaderEffect } from './assets/ShaderEffect';
export { type FrameOptions, type Insets, SpriteFrame } from './assets/SpriteFrame';
export { TextAsset } from './assets/TextAsset';
export { Texture } from './assets/Texture';

export { Camera, Clear } from './drawing/Camera';
export { cameras } from './drawing/cameras';
export { Canvas } from './drawing/Canvas';
export { display, Fit } from './drawing/display';
export { Graphics, type Stroke } from './drawing/Graphics';
export { HorizontalAlign, Label, Overflow, VerticalAlign } from './drawing/Label';
export { LabelOutline } from './drawing/LabelOutline';
export { LabelShadow } from './drawing/LabelShadow';
export { Mask } from './drawing/Mask';
export { Renderable } from './drawing/Renderable';
export { FillType, SizeMode, Sprite, SpriteType } from './drawing/Sprite';

export { AlignMode, Widget } from './layout/Widget';
export {
  Constraint,
  HorizontalDirection,
  Layout,
  LayoutType,
  ResizeMode,
  StartAxis,
  VerticalDirection,
} from './layout/Layout';

export { Color } from './math/Color';
export { Matrix } from './math/Matrix';
export { random, randomInt } from './math/random';
export { Rect } from './math/Rect';
export { type Point, Vec2 } from './math/Vec2';

export { Component } from './scene/Component';
export { Emitter, type EventMap, type ListenOptions } from './scene/Emitter';
export { reportError, setErrorReport } from './scene/errors';
export { EventHandler } from './scene/EventHandler';
export { isValid } from './scene/isValid';
export { Layer } from './scene/Layer';
export { NodePool } from './scene/NodePool';
export {
  asset,
  type AssetName,
  type AssetType,
  component,
  type ComponentClass,
  componentClass,
  type ComponentName,
  type ComponentOptions,
  type ComponentType,
  nameOf,
} from './scene/registry';
export { Scene } from './scene/Scene';
export { SceneNode } from './scene/SceneNode';
export { scenes } from './scene/scenes';
export { watched } from './scene/watched';

export { Clock, clock } from './time/Clock';
export { type Easing, type EasingName, easingNamed } from './time/easings';
export { frames } from './time/FrameLoop';
export { Timer } from './time/Timer';
export { type Goal, type Tween, tween } from './time/Tween';
export { tweens } from './time/tweens';

export { hits } from './touch/hitTest';
export { InputBlocker } from './touch/InputBlocker';
export { SceneTouch } from './touch/SceneTouch';
export { touches } from './touch/touches';
