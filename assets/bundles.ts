/*
 * The folders that are bundles: the assets of each are loaded together. An asset belongs to the nearest bundle
 * above it, so a folder between two bundles cannot contain assets itself.
 */

const below = (folder: string, names: string) => names.split(/\s+/).map((name) => `${folder}/${name}`);

export const bundleRoots: readonly string[] = [
  ...below(
    'assets/abdesigns',
    'animcell animcell/role_head_effect audio bin configs effect/rise effect/rollNum firstConfigs font protofiles spine tx',
  ),
  ...below(
    'assets/abdesigns/ui',
    `achieve activity altar announcement arena arenaEntry arenaMerge arenaPeak army bag beastIsland beastsLoft bigBG
    bless braveTower camp chat chickenGift chickenRun cmdline common commonDuel cz dailyCopy dailyTurntable duel
    eggUnion embattle equip equipCast exoticWorld fakeUI finger flyIcon friend fund getHeroShow gift giftBattleLost
    giftPush goddess godWar godWarCross guide help hero heroRecommend heroReplace heroTip honourHand kefu lib
    lingLongPagoda loading login mail maincity matchTower maze meditationSpace missionReward mlineAbyss noticeSystem
    pills playerInfo ptasks rank readyWar recruit reward rewardPreview ruinExplorers sanxiao sanxiaoAnim
    sanxiaoSkeleton share sheep shop snapshot static_organ static_spine static_sx stone s_celebrity s_firstRecharge
    s_limitgift s_mineline s_taoFight task turnTable vipService warGame weapon witBattle`,
  ),
  ...below(
    'assets/abdesigns/ui/icon',
    `activityRank_Icon buff_icon college_icon egg_icon equip_icon fund_icon hero_body hero_country hero_head
    hero_image hero_kuang hero_quality hero_stone hero_stone_kuang item master mazeEquip pet_equip pet_head
    pvp_hero_image quality role_frame role_head shop_icon skill skill_hero_image skill_name sxkill_icon sys_icon
    vip_icon weapon_icon xweapon`,
  ),
  ...below(
    'assets/abdesigns/ui/tysys',
    `animSelect BOX_ANI commonProgress commonRank commonReward commonTask embattleitem fight goodsItem levelup_2
    sxtx sysequip sysequipcast sysgodwar syshero sysstone sys_arenaMerge sys_arenaPeak sys_honourHand sys_mail
    sys_pills sys_push sys_result sys_warGame sys_zy`,
  ),
  'assets/resources',
  'assets/subscripts1',
];

const roots = new Set(bundleRoots);

/** Returns the bundle that contains an asset's path, or null. */
export function bundleOf(path: string): string | null {
  for (let folder = path; folder !== ''; folder = folder.slice(0, Math.max(folder.lastIndexOf('/'), 0)))
    if (roots.has(folder)) return folder;
  return null;
}
