/*
 * Checks the strings that `PathDefine` yields, filled and unfilled, against written-out paths and
 * the bundle lookup.
 */
import { expect, test } from 'vitest';
import { format, formats } from '../common/format';
import { LoadUtils } from './LoadUtils';
import { PathDefine } from './PathDefine';

test('PathDefine names pictures by their sprite frame, and all else by path', () => {
  const ui = 'assets/abdesigns/ui';
  // Covers both slot styles, a path under assets/resources, files that are not pictures, and a
  // folder's `head`.
  expect([
    format(PathDefine.heroStar, 3),
    formats(PathDefine.heroBgQuality, 2, 10),
    format(PathDefine.resourceBg, 'ty_bg_01'),
    format(PathDefine.sound, 'ty_btn'),
    formats(PathDefine.toolSkeleton, 101),
    PathDefine.dieAnim,
    PathDefine.duelTxPrefabPath.head,
    PathDefine.commonHead.img3.cm_icon_star4_png.spriteFrame,
  ]).toEqual([
    `${ui}/common/img3/cm_icon_star3/spriteFrame`,
    `${ui}/sanxiao/img3/zhandou_type2_010/spriteFrame`,
    'assets/resources/bg/ty_bg_01/spriteFrame',
    'assets/abdesigns/audio/sound/ty_btn',
    `${ui}/sanxiaoSkeleton/101`,
    'assets/abdesigns/tx/sanxiaoEffectAnim/anim_effect_ym/UI_swtx/anim_ui_siwang',
    'assets/abdesigns/tx/duel_tx',
    PathDefine.stoneStar,
  ]);
});

test('every path of PathDefine lies in a bundle', () => {
  // Folders are objects and drop out here. Templates are looked up with their slots unfilled, so
  // this proves a bundle for the path, not that a file exists.
  const paths = Object.values(PathDefine).filter((value) => typeof value === 'string');
  expect(paths.length).toBeGreaterThan(0);
  expect(paths.filter((path) => LoadUtils.parseBundleUrl(path) === '')).toEqual([]);
});
