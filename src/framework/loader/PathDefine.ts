/*
 * Maps the names that screens use to asset paths, worked out once when the class is loaded.
 * `asset` yields a string below assets/abdesigns without the file extension, and a .png also gets
 * /spriteFrame, because pictures are loaded as sprite frames. `folder` yields an object instead,
 * with the folder's own path in `head` and its content as members. Templates stay unfilled here:
 * the caller fills a slot first and then loads the result with the matching asset type. Some names
 * share one path, so a change to one of them usually concerns its twin too.
 */
import { PathAutoGen } from '../PathAutoGen';
import { asset, folder, later } from './assetPaths';

/**
 * Asset paths by the names that screens use. Slots in a path are filled with `format` ({0}) or `formats` (%d,
 * %s). Folders lead to all other assets: `PathDefine.uiHead.bag.img.chest_png.spriteFrame`.
 */
export class PathDefine {
  // Folders
  static readonly resourcesHead = PathAutoGen.assets.resources;
  static readonly uiHead = folder('ui');
  static readonly fontHead = folder('font');
  static readonly txHead = folder('tx');
  static readonly spineHead = folder('spine');
  /**
   * A shortcut into the tree of `uiHead`, like the other folders below whose path starts with ui/.
   * Moving a folder on disk therefore means changing its shortcut as well as the single assets
   * listed further down.
   */
  static readonly ICONHead = folder('ui/icon');
  static readonly BGHead = folder('ui/bigBG');
  static readonly effectHead = folder('effect');
  static readonly AudioHead = folder('audio');
  static readonly animCell = folder('animcell');
  static readonly uiCommon = folder('ui/common');
  /**
   * The same folder as `uiCommon`. A file in it is a member whose dot has become an underscore:
   * `commonHead.img3.cm_icon_star4_png.spriteFrame` is the same string as `stoneStar`.
   */
  static readonly commonHead = folder('ui/common');
  static readonly heroHead = folder('ui/hero');
  static readonly heroInfoTabsHead = folder('ui/hero/heroInfoTabs');
  /**
   * `heroStaticPic` is the template for one picture in this folder, as `pvpHeroIcon` is for the
   * folder on the next line.
   */
  static readonly heroImgHead = folder('ui/icon/hero_image');
  static readonly PvpHeroImgHead = folder('ui/icon/pvp_hero_image');
  static readonly heroCountryHead = folder('ui/icon/hero_country');
  static readonly xiaoPath = folder('ui/sanxiao');
  /**
   * A sibling of ui/sanxiao, not a part of it, so it can't be reached through `xiaoPath`.
   */
  static readonly animPath = folder('ui/sanxiaoAnim');
  /**
   * `heroUrl` fills in one picture of this folder.
   */
  static readonly XiaoHeroUrlPath = folder('ui/static_sx');
  /**
   * The next five folders lie inside this one and are only shorter ways to reach its content.
   */
  static readonly duelPath = folder('ui/duel');
  static readonly duelImg = folder('ui/duel/img');
  static readonly duelPveImg = folder('ui/duel/pveImg');
  static readonly duelUIKZ1 = folder('ui/duel/UI_KZ_1');
  static readonly duelPvpImg = folder('ui/duel/pvpimg');
  static readonly duelSkillDec = folder('ui/duel/skillDec');
  /**
   * An object like the other folders, despite its name. Where a path string is needed, take
   * `duelTxPrefabPath.head`, which is assets/abdesigns/tx/duel_tx. It lies under tx, so `duelPath`
   * does not lead to it.
   */
  static readonly duelTxPrefabPath = folder('tx/duel_tx');
  static readonly LingLongPagodaUI = folder('ui/lingLongPagoda');
  static readonly stoneHead = folder('ui/stone');

  // Prefabs: common
  static readonly dialog = asset('ui/common/dialog.prefab');
  /**
   * Comes out as assets/abdesigns/ui/common/dialogToggle, with nothing after the name. The
   * loader's key joins path and type, so it has to be loaded and released with the same type, or
   * the two will not match.
   */
  static readonly dialogToggle = asset('ui/common/dialogToggle.prefab');
  static readonly sysItem = later('ui/common/sysItem.prefab');
  static readonly headItem = later('ui/common/headItem.prefab');
  static readonly rewardView = asset('ui/reward/rewardView.prefab');
  /**
   * Lies in ui/common, while `rewardView` lies in ui/reward. Names that begin alike need not share
   * a folder.
   */
  static readonly rewardPreview = asset('ui/common/rewardPreview.prefab');
  static readonly helpMain = asset('ui/help/helpMain.prefab');
  static readonly cmdline = asset('ui/cmdline/cmdline.prefab');
  static readonly rankMainView = asset('ui/rank/rankMainView.prefab');
  static readonly cloundUI = asset('ui/common/clound/cloud.prefab');

  // Prefabs: items
  static readonly assetItem = asset('ui/commonDuel/assets/assetItem.prefab');
  /**
   * From here the number is part of the field name and there is no slot to fill. Code that has a
   * number must pick the field, not call `format`.
   */
  static readonly assetItem0 = asset('ui/commonDuel/assets/assetItem0.prefab');
  static readonly assetItem1 = asset('ui/commonDuel/assets/assetItem1.prefab');
  static readonly assetItem2 = asset('ui/commonDuel/assets/assetItem2.prefab');
  static readonly assetItem3 = asset('ui/commonDuel/assets/assetItem3.prefab');
  static readonly assetItem4 = asset('ui/commonDuel/assets/assetItem4.prefab');
  static readonly assetItem5 = asset('ui/commonDuel/assets/assetItem5.prefab');
  static readonly assetItem6 = asset('ui/commonDuel/assets/assetItem6.prefab');
  static readonly assetItem7 = asset('ui/commonDuel/assets/assetItem7.prefab');
  static readonly assetItem8 = asset('ui/commonDuel/assets/assetItem8.prefab');
  static readonly assetItem9 = asset('ui/commonDuel/assets/assetItem9.prefab');
  static readonly assetItem10 = asset('ui/commonDuel/assets/assetItem10.prefab');
  static readonly assetItem11 = asset('ui/commonDuel/assets/assetItem11.prefab');
  static readonly assetItem12 = asset('ui/commonDuel/assets/assetItem12.prefab');
  static readonly assetItem13 = asset('ui/commonDuel/assets/assetItem13.prefab');
  static readonly assetItem14 = asset('ui/commonDuel/assets/assetItem14.prefab');
  static readonly assetItem15 = asset('ui/commonDuel/assets/assetItem15.prefab');
  static readonly assetItem16 = asset('ui/commonDuel/assets/assetItem16.prefab');
  static readonly assetItem17 = asset('ui/commonDuel/assets/assetItem17.prefab');
  static readonly assetItem18 = asset('ui/commonDuel/assets/assetItem18.prefab');
  static readonly assetItem19 = asset('ui/commonDuel/assets/assetItem19.prefab');
  static readonly assetItem20 = asset('ui/commonDuel/assets/assetItem20.prefab');
  /**
   * The numbers go from 20 to 22. Code that builds a field name from a number gets undefined for
   * 21.
   */
  static readonly assetItem22 = asset('ui/commonDuel/assets/assetItem22.prefab');
  static readonly assetItem23 = asset('ui/commonDuel/assets/assetItem23.prefab');
  static readonly assetItem24 = asset('ui/commonDuel/assets/assetItem24.prefab');
  static readonly assetItem25 = asset('ui/commonDuel/assets/assetItem25.prefab');
  static readonly assetItem26 = asset('ui/commonDuel/assets/assetItem26.prefab');
  static readonly assetItem27 = asset('ui/commonDuel/assets/assetItem27.prefab');
  static readonly assetItem28 = asset('ui/commonDuel/assets/assetItem28.prefab');
  static readonly assetItemAnim = asset('ui/commonDuel/assets/assetItemAnim.prefab');
  static readonly assetItemBg = asset('ui/commonDuel/assets/assetItemBg.prefab');
  static readonly assetItemFrame = asset('ui/commonDuel/assets/assetItemFrame.prefab');
  /**
   * The file is called assetTips, so a search for the field name alone does not find the prefab.
   */
  static readonly assetItemTip = asset('ui/commonDuel/assets/assetTips.prefab');
  static readonly assetFrame116 = asset('ui/commonDuel/assets/assetFrame116.prefab');
  static readonly bagMain = asset('ui/bag/bag.prefab');
  /**
   * Field and file names differ in this group too: this one opens assetUseOpts, and `bagMain`
   * opens bag.
   */
  static readonly bagAssetOpt = asset('ui/bag/assetUseOpts.prefab');
  static readonly bagAssetUse = asset('ui/bag/assetUse.prefab');
  static readonly bagAssetAction = asset('ui/bag/assetAction.prefab');

  // Prefabs: heroes and what they wear
  static readonly heroMain = asset('ui/hero/heroMain.prefab');
  static readonly heroInfo = asset('ui/hero/heroInfo.prefab');
  static readonly heroInfoHeroTab = asset('ui/hero/heroInfoTabs/heroInfoHeroTab.prefab');
  static readonly heroInfoEquipTab = asset('ui/hero/heroInfoTabs/heroInfoEquipTab.prefab');
  static readonly forgeHall = asset('ui/equip/forgeHall.prefab');
  static readonly equipList = asset('ui/equip/equipList.prefab');
  static readonly equipInfo = asset('ui/equip/equipInfo.prefab');
  static readonly stoneMain = asset('ui/stone/stoneMain.prefab');
  /**
   * Lies under ui/tysys/sysstone, apart from the ui/stone prefabs around it, so `stoneHead` does
   * not lead to it.
   */
  static readonly heroStoneItem = asset('ui/tysys/sysstone/heroStoneItem.prefab');
  static readonly heroStoneInfo = asset('ui/stone/heroStoneInfo.prefab');
  static readonly heroStonePanel = asset('ui/stone/heroStonePanel.prefab');
  static readonly heroStoneSwitch = asset('ui/stone/heroStoneSwitch.prefab');
  static readonly heroStoneAttrItem = later('ui/stone/heroStoneAttrItem.prefab');
  static readonly heroStoneAttrItem2 = later('ui/stone/heroStoneAttrItem2.prefab');
  /**
   * Another field whose file has a different name, stonePosListPanel.
   */
  static readonly heroStonePosPanel = asset('ui/stone/stonePosListPanel.prefab');
  static readonly showStoneInfo = asset('ui/stone/showStoneInfo.prefab');
  static readonly heroStoneUpLevel = asset('ui/stone/heroStoneUpLevel.prefab');
  static readonly stoneUpLvInfo = asset('ui/stone/stoneUpLvInfo.prefab');
  static readonly recruitMain = asset('ui/recruit/recruitMain.prefab');
  static readonly recruitResultMain = asset('ui/recruit/recruitResultMain.prefab');
  static readonly recruitRewardBar = asset('ui/recruit/recruitRewardBar.prefab');
  static readonly recruitRewardInfo = asset('ui/recruit/recruitRewardInfo.prefab');
  static readonly recruitHeroItem = asset('ui/recruit/recruitHeroItem.prefab');

  // Prefabs: board
  static readonly xmainView = asset('ui/sanxiao/xmainView.prefab');
  static readonly gridView = asset('ui/sanxiao/gridView.prefab');
  static readonly heroFront = asset('ui/sanxiao/heroFront.prefab');
  static readonly heroView = asset('ui/sanxiao/heroView.prefab');
  static readonly heroImageView = asset('ui/sanxiao/heroImageView.prefab');
  static readonly flyHeroView = asset('ui/sanxiao/flyHeroView.prefab');
  /**
   * Lies under ui/tysys/sxtx, so it is outside `xiaoPath`, unlike the hero views above it.
   */
  static readonly heroBgView = asset('ui/tysys/sxtx/heroBgView.prefab');
  /**
   * The file is called jiantou.
   */
  static readonly fingerTip = asset('ui/sanxiao/jiantou.prefab');
  static readonly xiaoCombo = asset('ui/sanxiao/xiaoCombo.prefab');
  static readonly killCombo = asset('ui/sanxiao/killCombo.prefab');
  static readonly drawArea = asset('ui/sanxiao/drawLineArea.prefab');
  static readonly lookToolTips = later('ui/sanxiao/lookToolTips.prefab');
  /**
   * This prefab and the next each sit in a folder of their own name inside `animPath`.
   */
  static readonly animBlast = asset('ui/sanxiaoAnim/animBlast/animBlast.prefab');
  static readonly animUplv = asset('ui/sanxiaoAnim/animUplv/animUplv.prefab');
  /**
   * These four are separate fields without a slot, and their numbers match the files:
   * `heroMergaAnim3` ends in sanxiao_3. They lie under tx, not ui, and so are reached through
   * `txHead`.
   */
  static readonly heroMergaAnim1 = asset('tx/sanxiaoEffectAnim/anim_effect_ym/sanxiao_1.prefab');
  static readonly heroMergaAnim2 = asset('tx/sanxiaoEffectAnim/anim_effect_ym/sanxiao_2.prefab');
  static readonly heroMergaAnim3 = asset('tx/sanxiaoEffectAnim/anim_effect_ym/sanxiao_3.prefab');
  static readonly heroMergaAnim4 = asset('tx/sanxiaoEffectAnim/anim_effect_ym/sanxiao_4.prefab');
  /**
   * Comes out as assets/abdesigns/tx/sanxiaoEffectAnim/anim_effect_ym/UI_swtx/anim_ui_siwang.
   * Upper and lower case must stay as they are on disk, because some platforms tell them apart.
   */
  static readonly dieAnim = asset('tx/sanxiaoEffectAnim/anim_effect_ym/UI_swtx/anim_ui_siwang.prefab');
  static readonly kickFlyAnim = asset('tx/sanxiaoEffectAnim/anim_effect_ym/UI_DUNJI/anim_ui_dunji.prefab');

  // Prefabs: battle
  static readonly duelBackground = later('ui/duel/duelBackground.prefab');
  static readonly duelPvpBackground = asset('ui/duel/duelPvpBackground.prefab');
  static readonly duelSimulator = asset('ui/duel/duelSimulator.prefab');
  static readonly duelPvpPrefab = asset('ui/duel/duelPvp.prefab');
  static readonly duelPvePrefab = later('ui/duel/duelPve.prefab');
  static readonly duelShareWin = later('ui/duel/result/share_win.prefab');
  static readonly duelShareLost = later('ui/duel/result/share_lost.prefab');
  static readonly duelStartTxPrefab = later('ui/duel/duelStartTx.prefab');
  /**
   * A prefab path can have a slot too. This one is in the %d style, so it is meant for `formats`:
   * 2 names the file pveblood2.
   */
  static readonly duelPveBlood = later('ui/duel/pveblood%d.prefab');
  static readonly duelOtherSkillPic = later('ui/duel/skillOtherPic_%d.prefab');

  // Prefabs: ways to play
  static readonly LingLongPagodaMain = asset('ui/lingLongPagoda/llPagodaMain.prefab');
  static readonly llPagodaRecordMain = asset('ui/lingLongPagoda/llPagodaRecordMain.prefab');
  static readonly llPagodaItem = asset('ui/lingLongPagoda/llPagodaItem.prefab');
  static readonly llPagodaActionItem = asset('ui/lingLongPagoda/llPagodaAction.prefab');
  static readonly dailyCopy = asset('ui/dailyCopy/dailyCopy.prefab');
  static readonly dailyCopyInfo = asset('ui/dailyCopy/copyInfo.prefab');
  static readonly dailyCopyIItem = asset('ui/dailyCopy/copyItem.prefab');
  static readonly mazeUI = asset('ui/maze/mazeUI.prefab');
  static readonly mazeGridItem = asset('ui/maze/mazeGrid.prefab');
  /**
   * Each of the four event screens has its own field, so another kind of event needs another line
   * here, not just another value for a slot.
   */
  static readonly campEventUI = asset('ui/maze/campEventUI.prefab');
  static readonly equipEventUI = asset('ui/maze/equipEventUI.prefab');
  static readonly shopEventUI = asset('ui/maze/shopEventUI.prefab');
  static readonly sentryEventUI = asset('ui/maze/sentryEventUI.prefab');
  static readonly mazePartnerUI = asset('ui/maze/mazePartnerUI.prefab');
  static readonly mazePartnerItem = asset('ui/maze/mazePartnerItem.prefab');
  static readonly mazeEquipUI = asset('ui/maze/mazeEquipUI.prefab');
  static readonly mazeEquipItem = asset('ui/maze/mazeEquipItem.prefab');

  // Pictures: backgrounds
  static readonly resourceBg = `${PathAutoGen.assets.resources.bg.head}/{0}/spriteFrame`;
  /**
   * The slot takes a whole file name: ms_bg3 gives the same path as `heroInfoQualityBg` filled
   * with 3. `asset` adds the /spriteFrame ending here, while `resourceBg` spells it out, because
   * it lies under assets/resources and not under the root that `asset` uses.
   */
  static readonly bigBg = asset('ui/bigBG/{0}.png');
  static readonly heroInfoQualityBg = asset('ui/bigBG/ms_bg{0}.png');
  /**
   * The same template as `heroInfoQualityBg`. A new picture for one of them also appears for the
   * other.
   */
  static readonly stoneHeroBg = asset('ui/bigBG/ms_bg{0}.png');
  static readonly heroInfoCountryBg = asset('ui/bigBG/yx_img_bg{0}.png');
  static readonly getHeroShowBg = later('ui/getHeroShow/img/{0}.png');
  static readonly recruitBg = asset('ui/recruit/img/{0}.png');
  static readonly campBg = asset('ui/camp/img/{0}.png');

  // Pictures: icons of items
  static readonly itemIconUrl = asset('ui/icon/item/{0}.png');
  /**
   * The same template as `itemIconUrl`. Load keys are made from path and type, not from the field
   * name, so both names lead to one loaded asset.
   */
  static readonly iconItem = asset('ui/icon/item/{0}.png');
  static readonly iconQuality = asset('ui/icon/quality/cm_di_{0}.png');
  /**
   * Differs from `iconQuality` only in the file prefix: 3 gives cm_bag_3 here and cm_di_3 there.
   */
  static readonly newIconQuality = asset('ui/icon/quality/cm_bag_{0}.png');
  /**
   * The same template as `iconQuality`.
   */
  static readonly itemKuangUrl = asset('ui/icon/quality/cm_di_{0}.png');
  static readonly equipIcon = asset('ui/icon/equip_icon/{0}.png');
  static readonly weaponIcon = asset('ui/icon/weapon_icon/{0}.png');
  static readonly xWeaponIcon = later('ui/icon/xweapon/{0}.png');
  static readonly chickenGiftBg = later('ui/chickenGift/img/tjsl_img_frame.png');
  static readonly weaponQuality = asset('ui/icon/quality/cm_dj_bg{0}.png');
  /**
   * The same template as `weaponQuality`. The next one looks related but takes its picture from
   * equip_icon.
   */
  static readonly weaponSqQuality = asset('ui/icon/quality/cm_dj_bg{0}.png');
  static readonly weaponSqOQuality = asset('ui/icon/equip_icon/yx_di_sq_{0}.png');
  static readonly heroIconStone = asset('ui/icon/hero_stone/{0}.png');
  /**
   * The same template as `heroIconStone`, so both draw on one folder, and one file name can't
   * stand for two different pictures.
   */
  static readonly heroStoneSuitIcon = asset('ui/icon/hero_stone/{0}.png');
  static readonly heroKuangStone = asset('ui/icon/hero_stone_kuang/stone_kuang_{0}.png');
  static readonly heroStonePos = asset('ui/icon/hero_stone_kuang/stone_pos_{0}.png');
  static readonly heroStonePos2 = later('ui/icon/hero_stone_kuang/stone_pos2_{0}.png');
  static readonly stonePosTag = later('ui/icon/hero_stone_kuang/stone_tag_{0}.png');
  /**
   * Ready to load without `format`. It equals `heroStar` filled with 4, so replacing that picture
   * changes both.
   */
  static readonly stoneStar = asset('ui/common/img3/cm_icon_star4.png');
  static readonly beastEqIcon = asset('ui/icon/pet_equip/{0}.png');
  static readonly beastHeadIcon = asset('ui/icon/pet_head/{0}.png');
  /**
   * Comes from ui/beastsLoft, while the two pet pictures above come from ui/icon.
   */
  static readonly beastEqQualBg = asset('ui/beastsLoft/img/wsg_di_{0}.png');
  static readonly mazeEquipIcon = asset('ui/icon/mazeEquip/{0}.png');
  static readonly mazeEquipBg = asset('ui/maze/img/skillbg{0}.png');
  static readonly bookIcon = asset('ui/icon/college_icon/{0}.png');
  static readonly shopIcon = later('ui/icon/shop_icon/{0}.png');

  // Pictures: heroes
  static readonly heroIcon = asset('ui/icon/hero_head/{0}.png');
  static readonly heroCardIcon = asset('ui/icon/hero_body/{0}.png');
  static readonly pvpHeroIcon = asset('ui/icon/pvp_hero_image/{0}.png');
  static readonly heroStaticPic = asset('ui/icon/hero_image/{0}.png');
  /**
   * Has no slot, so it can be loaded as it stands when there is no hero to fill in.
   */
  static readonly defaultHeroIcon = asset('ui/common/img3/cm_di_yxdi_8.png');
  static readonly heroQualityKuang = asset('ui/icon/quality/cm_yxpzdi_{0}.png');
  static readonly heroQuaTag = asset('ui/icon/hero_quality/yx_{0}.png');
  static readonly heroCountry = asset('ui/icon/hero_country/icon_zhenying_{0}.png');
  static readonly heroStar = asset('ui/common/img3/cm_icon_star{0}.png');
  /**
   * The 0 before the slot is plain text, not padding: 3 gives cm_attack_tapy_03, but 10 would give
   * cm_attack_tapy_010. Templates of this form suit numbers from 0 to 9.
   */
  static readonly heroAtkImg = asset('ui/common/hero/cm_attack_tapy_0{0}.png');
  static readonly propIconFormat = asset('ui/common/img3/cm_prop{0}.png');
  static readonly skillIcon = asset('ui/icon/skill/skill_{0}.png');
  static readonly skillSign = asset('ui/hero/img/yx_font_{0}.png');
  static readonly buffIcon = asset('ui/icon/buff_icon/buff_{0}.png');
  /**
   * This template and the next also have a fixed 0 before the slot, so 5 gives lt_img_05 and
   * lt_icon_05.
   */
  static readonly pillGrIcon = asset('ui/pills/icon/lt_img_0{0}.png');
  static readonly pillProgGrIcon = asset('ui/pills/icon/lt_icon_0{0}.png');

  // Pictures: players
  static readonly roleHeadUrl = later('ui/icon/role_head/{0}.png');
  /**
   * Stands among pictures but names a prefab under animcell, so it is not loaded as a sprite
   * frame.
   */
  static readonly roleHeadAniUrl = later('animcell/role_head_effect/{0}.prefab');
  static readonly roleFrameUrl = asset('ui/icon/role_frame/{0}.png');
  static readonly masterIcon = later('ui/icon/master/{0}.png');
  /**
   * Pass the bare number: 2 gives jt_flag_02, while the text 02 would give jt_flag_002.
   */
  static readonly armyFlagIcon = asset('ui/common/img3/jt_flag_0{0}.png');
  static readonly vipLevelSpUrl = later('ui/icon/vip_icon/vip_level_{0}.png');
  static readonly vipPackageIcon = asset('ui/icon/vip_icon/{0}.png');
  static readonly coinGear = asset('ui/finger/img/djs_di_0{0}.png');
  static readonly vipPoints = asset('ui/common/img3/cm_vip_01.png');

  // Pictures: board
  static readonly heroUrl = asset('ui/static_sx/%s.png');
  /**
   * The two slots are filled from left to right: 2 and 10 give zhandou_type2_010/spriteFrame.
   * Swapped arguments raise no error here, they just name another picture.
   */
  static readonly heroBgQuality = asset('ui/sanxiao/img3/zhandou_type%d_0%d.png');
  /**
   * Takes its two values in the same order as `heroBgQuality`; only the file prefix differs.
   */
  static readonly showDuelheroBgQuality = asset('ui/sanxiao/img3/hc_type%d_0%d.png');
  static readonly toolBgQuality = asset('ui/sanxiao/img3/zhandou_daojukuang_0%d.png');
  static readonly toolFrontIcon = asset('ui/sanxiao/img3/zhandou_daojukuang_b_0%d.png');
  /**
   * Skeleton data, so no /spriteFrame follows: 101 gives assets/abdesigns/ui/sanxiaoSkeleton/101.
   */
  static readonly toolSkeleton = asset('ui/sanxiaoSkeleton/%s.skel');
  /**
   * Not the folder of `skillIcon`, and the slot style differs as well: this one goes through
   * `formats`, that one through `format`.
   */
  static readonly sxkillIcon = asset('ui/icon/sxkill_icon/%s.png');
  static readonly combo1 = later('ui/sanxiao/img/combo1_%d.png');
  static readonly combo2 = later('ui/sanxiao/img/combo2_%d.png');
  static readonly lastAnimBg = asset('ui/sanxiao/img/hc_word_%d.png');
  static readonly tipSpUrl = later('ui/sanxiao/img/zhandou_tips_ui_%d.png');

  // Pictures: battle
  static readonly duelSkelImg = asset('ui/static_spine/%s.png');
  static readonly duelResultImg = asset('ui/duel/result/img/%s.png');
  /**
   * The floor folder lies inside `duelPvpImg`.
   */
  static readonly duelPvpfloorImg = asset('ui/duel/pvpimg/floor/%s.png');

  // Pictures: systems and ways to play
  static readonly sysIconUrl = asset('ui/icon/sys_icon/{0}.png');
  /**
   * The same template as `sysIconUrl`.
   */
  static readonly daliyRechargeIconUrl = asset('ui/icon/sys_icon/{0}.png');
  static readonly peakGrade = asset('ui/common/grade/dfjj_dw_0{0}.png');
  static readonly chickenRunImg = asset('ui/chickenRun/img/{0}.png');
  /**
   * Goes with `peakGrade` and `peakGradeBg`: for grade 3 they give dfjj_dw_word_03, dfjj_dw_03 and
   * dfjj_dw_bg_03. The background lies in ui/arenaPeak, the other two in ui/common/grade.
   */
  static readonly peakGradeName = asset('ui/common/grade/dfjj_dw_word_0{0}.png');
  static readonly peakGradeBg = asset('ui/arenaPeak/img/dfjj_dw_bg_0{0}.png');
  static readonly peakStep = asset('ui/common/img3/ssqd_num_{0}.png');
  static readonly peakChampion = asset('ui/arenaPeak/img/dfjj_bz_bg{0}.png');
  /**
   * The 1 is fixed and the slot comes after num: 5 gives dfjj_dw_1_num5, and `peakTeamNumber`
   * gives dfjj_dw_2_num5.
   */
  static readonly peakTeamNumberOn = asset('ui/common/img3/dfjj_dw_1_num{0}.png');
  static readonly peakTeamNumber = asset('ui/common/img3/dfjj_dw_2_num{0}.png');
  static readonly peakTeamOrder = asset('ui/common/img3/dfjj_btn_{0}.png');
  static readonly teamPlaceNumber = asset('ui/common/img3/zd_sz_num{0}.png');
  static readonly seasonPlaceTitle = asset('ui/common/img3/cm_ranking_word_bg{0}.png');
  static readonly arenaEntryItemBg = asset('ui/arenaEntry/img/{0}.png');
  static readonly arenaMergeGrade = asset('ui/arenaMerge/img/chjjc_dw_0{0}.png');
  static readonly arenaMergeGradeName = asset('ui/arenaMerge/img/hcjjc_dw_word_0{0}.png');
  static readonly arenaMergeGradeBg = asset('ui/arenaMerge/img/hcjj_dw_bg_0{0}.png');
  static readonly arenaRankBg = asset('ui/bigBG/jjc_di_{0}.png');
  static readonly beastIslandImage = asset('ui/beastIsland/img/{0}.png');
  static readonly commonImage = asset('ui/common/img/{0}.png');
  /**
   * Only the fixed 0 separates this from `dailyCopyIconUrl`: 2 gives rcfb_fonts_img2 here and
   * rcfb_fonts_img02 there. Both use %d, unlike the templates around them.
   */
  static readonly dailyCopyBgUrl = asset('ui/dailyCopy/img3/rcfb_fonts_img%d.png');
  static readonly dailyCopyIconUrl = asset('ui/dailyCopy/img3/rcfb_fonts_img0%d.png');
  static readonly boss = later('ui/lingLongPagoda/img/di_boss.png');
  static readonly mazeGridItemBg = asset('ui/maze/img/xcld_gezi_{0}.png');
  static readonly mazeGridItemEvent = asset('ui/maze/img/event_{0}.png');
  static readonly warCityLevelIcon = asset('ui/warGame/img/ljgf_build_{0}.png');
  /**
   * Equal to `warCityLevelIcon` filled with 8, so a city of level 8 would get this same picture.
   */
  static readonly warCityEmptyIcon = asset('ui/warGame/img/ljgf_build_8.png');
  static readonly warBuffIcon = asset('ui/warGame/img/{0}.png');
  static readonly taoTerritoryIcon = asset('ui/s_taoFight/img/{0}.png');
  static readonly blessIcon = later('ui/bless/img/bless_{0}.png');
  static readonly blessgIcon = later('ui/bless/img/blessg_{0}.png');
  static readonly blesstIcon = later('ui/bless/img/blesst_{0}.png');
  static readonly levelItemUIBgUrl = asset('ui/mlineAbyss/img/{0}.png');
  /**
   * The slot stands in the middle of the name, with no underscore after it: 2 gives
   * zy_hard_level_2bg.
   */
  static readonly abyssCityItemBg = asset('ui/mlineAbyss/img/zy_hard_level_{0}bg.png');
  static readonly abyssCityVagueBg = asset('ui/mlineAbyss/img/zy_hard_bg_mask{0}.png');
  static readonly abyssNDcircleBg = asset('ui/mlineAbyss/img/zy_hard_circle_{0}.png');
  static readonly abyssLightBg = later('ui/mlineAbyss/img/zy_hard_light_{0}.png');
  /**
   * No slot, because there is a single picture; its counterpart is a field of its own.
   */
  static readonly triangleUp = asset('ui/mlineAbyss/img/triangle_up.png');
  static readonly triangleDown = later('ui/mlineAbyss/img/triangle_down.png');
  static readonly eggBgSpUrl = asset('ui/mlineAbyss/zd_img/zd_bg{0}.png');
  static readonly eggNameSpUrl = asset('ui/mlineAbyss/zd_img/zd_word_{0}.png');
  static readonly eggSpUrl = asset('ui/icon/egg_icon/zd_egg_{0}.png');
  static readonly sl = later('ui/common/img/sl.png');

  // Pictures: activities
  static readonly actHeroRoadTab = asset('ui/activity/limitActs/img/{0}.png');
  /**
   * The same template as `actHeroRoadTab`. The big backgrounds on the next line are in a sibling
   * folder, so a name from one does not work in the other.
   */
  static readonly limitActNameSpUrl = asset('ui/activity/limitActs/img/{0}.png');
  static readonly limitActBigBgUrl = asset('ui/activity/limitActs/bigBg/{0}.png');
  static readonly actRankIcon = asset('ui/icon/activityRank_Icon/{0}.png');
  static readonly bookImage = asset('ui/honourHand/img/{0}.png');
  static readonly privilegeTab = asset('ui/gift/pushGift/imgTeQuan/{0}.png');
  static readonly tehuiIcon = asset('ui/activity/tehui/img/{0}.png');
  /**
   * The same template as `tehuiIcon`.
   */
  static readonly tehuiGoodIcon = asset('ui/activity/tehui/img/{0}.png');
  /**
   * Meant for one digit: 7 gives fldt_th_word_day07. For two digits the next template fits, where
   * 12 gives fldt_th_word_day12. The caller has to choose between them, as neither pads its
   * number.
   */
  static readonly tehuiTextSp1Url = asset('ui/activity/tehui/img/fldt_th_word_day0{0}.png');
  static readonly tehuiTextSp2Url = asset('ui/activity/tehui/img/fldt_th_word_day{0}.png');
  static readonly sheepCellIcon = asset('ui/sheep/img/{0}.png');

  // Sounds
  static readonly sound = asset('audio/sound/{0}.mp3');
  /**
   * Like `sound`, this loses its .mp3 and gets no ending: ty_btn becomes
   * assets/abdesigns/audio/sound/ty_btn there. The four kinds have separate folders, so a file
   * name only works with the template of its own kind.
   */
  static readonly skilleffectSound = asset('audio/skilleffecet/{0}.mp3');
  static readonly music = asset('audio/music/{0}.mp3');
  static readonly ambientSound = asset('audio/ambientSound/{0}.mp3');
}
