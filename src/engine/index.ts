// The exports for other folders. Only code that draws the screen (./pixi) imports deeper files.
export { Asset } from './assets/Asset';
export { AudioClip } from './assets/AudioClip';
export { BytesAsset } from './assets/BytesAsset';
export { Collage } from './assets/Collage';
export { Font } from './assets/Font';
export { JsonAsset } from './assets/JsonAsset';
export { type Blend, BlendFactor, Material, type Uniform } from './assets/Material';
export { packing } from './assets/packing';
export { type FindAsset, Prefab } from './assets/Prefab';
export type { ComponentFields, Mark, NodeData, NodeFields, PrefabData } from './assets/PrefabData';
export { RenderTexture } from './assets/RenderTexture';
export { ShaderEffect } from './assets/ShaderEffect';
export { type FrameOptions, type Insets, SpriteFrame } from './assets/SpriteFrame';
export { TextAsset } from './assets/TextAsset';
export { Texture } from './assets/Texture';

export { AudioSource } from './audio/AudioSource';
export { PageSpeaker } from './audio/PageSpeaker';
export type { FetchSamples } from './audio/Recordings';
export { Sound } from './audio/Sound';
export { sounds } from './audio/sounds';
export type { Samples } from './audio/Speaker';

export { AnimationClip } from './clips/AnimationClip';
export { ClipPlayer } from './clips/ClipPlayer';
export type { ClipState } from './clips/ClipState';

export { Button } from './controls/Button';
export { EditBox } from './controls/EditBox';
export { ProgressBar, ProgressMode } from './controls/ProgressBar';
export { Slider, SliderDirection } from './controls/Slider';
export { Toggle } from './controls/Toggle';
export { ToggleGroup } from './controls/ToggleGroup';
export { WebView } from './controls/WebView';

export { Camera, Clear } from './drawing/Camera';
export { cameras } from './drawing/cameras';
export { Canvas } from './drawing/Canvas';
export { display, Fit } from './drawing/display';
export { Graphics, type Stroke } from './drawing/Graphics';
export { HorizontalAlign, Label, Overflow, VerticalAlign } from './drawing/Label';
export { LabelOutline } from './drawing/LabelOutline';
export { LabelShadow } from './drawing/LabelShadow';
export { Mask } from './drawing/Mask';
export { redraw } from './drawing/redraw';
export { Renderable } from './drawing/Renderable';
export { FillType, SizeMode, Sprite, SpriteType } from './drawing/Sprite';
export { Veil } from './drawing/Veil';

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

export { List } from './list/List';
export { enterRow, ListAnimType, type ListRow, type RowEntry } from './list/ListRow';
export { SelectMode } from './list/Selection';

export { Color } from './math/Color';
export { ColorMatrix } from './math/ColorMatrix';
export { Matrix } from './math/Matrix';
export { random, randomInt } from './math/random';
export { Rect } from './math/Rect';
export { type Point, Vec2 } from './math/Vec2';

export { carriers } from './net/carriers';
export type { HttpRequest } from './net/fetchText';
export { HttpCall, type HttpEnd } from './net/HttpCall';
export { Socket, SocketState } from './net/Socket';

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

export { ScrollView } from './scroll/ScrollView';

export {
  type Attachment,
  type Bone,
  CacheMode,
  type PoseCache,
  Skeleton,
  SkeletonData,
  type SkeletonJson,
  type Slot,
  type TrackEntry,
} from './skeleton';

export { keepTextsIn, storage } from './storage/storage';
export { textFiles } from './storage/textFiles';
export type { TextStore } from './storage/TextStore';

export { escapeMarkup, letters, lettersFor, linesOf, RichText, type Span } from './text';

export { Clock, clock } from './time/Clock';
export { type Easing, type EasingName, easingNamed } from './time/easings';
export { frames } from './time/FrameLoop';
export { frameShown } from './time/frameShown';
export { HAIR } from './time/hair';
export { inTurns } from './time/inTurns';
export { Timer } from './time/Timer';
export { type Goal, type Tween, tween } from './time/Tween';
export { tweens } from './time/tweens';

export { hits } from './touch/hitTest';
export { InputBlocker } from './touch/InputBlocker';
export { SceneTouch } from './touch/SceneTouch';
export { touches } from './touch/touches';
