import { type SysCId, SysDefine } from '../../../../src/base/SysDefine';
import { entry, footTabs, image, label, opens, sideBySide } from '../../../kit';
import { node } from '../../../prefab';
import { COURT, dotted, opensShop, shopEntry, stage } from './pieces';

interface Frame {
  title?: number;
  /** The number of the bracket's parts. */
  parts: 4 | 5;
  record: SysCId;
  reward: SysCId;
  red: string;
}

/**
 * Everything around a bracket: the time above, the tabs of the bracket's parts below, and buttons where no line
 * runs.
 */
export function fightFrame({ title, parts, record, reward, red }: Frame) {
  const cdExpLb = label({ name: 'what', style: 'name', fontSize: 24 });
  const timeSp = image('ui/godWar/img/clock', { name: 'clock', size: [34, 34] });
  const cdTimeLb = label({ name: 'left', style: 'amount' });
  const cdNode = sideBySide({ name: 'time', at: [344, -42], gap: 8 }, [cdExpLb, timeSp, cdTimeLb]);
  cdNode.set({ anchor: [1, 0.5] });

  const tab = node({ name: 'tab', size: [720, 1280] });
  tab.with('Widget', { isAlignTop: true, isAlignBottom: true });
  const side = (icon: string, text: string, name: string, at: readonly [number, number]) =>
    entry(`ui/icon/sys_icon/${icon}`, text, { name, at });
  const teamBtn = side('sys_65', '布阵', 'team', [-312, 230]);
  const rewards = side('sys_45', '奖励', 'reward', [312, -150]);
  const records = dotted(side('sys_6', '竞猜', red, [312, 230]), red);
  const shop = shopEntry([-312, -150]);
  const ways = node({ name: 'ways' }, [teamBtn, rewards, records, shop]);
  const page = footTabs(parts);
  const [root, back] = stage({ title, ground: `${COURT}/night_court`, head: [cdNode], foot: [page] }, [
    tab,
    ways,
  ]);
  root.with('ClickOptComp', {
    optItems: [
      opens(teamBtn, SysDefine.EmbattleMain, { param: '_genTeamParam' }),
      opensShop(shop),
      opens(records, record),
      opens(rewards, reward),
    ],
  });
  return { root, back, tab, fields: { page, cdNode, cdExpLb, timeSp: timeSp.node, cdTimeLb, teamBtn } };
}
