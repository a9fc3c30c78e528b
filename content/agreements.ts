/*
 * The agreements that players accept, and the privacy notice: short texts for this game only, which the game's server
 * delivers.
 */

/** Screens may show a text in pieces of this many characters, so each paragraph is padded to full pieces. */
const PIECE = 100;
const inPieces = (text: string): string =>
  text
    .split(/\n+/)
    .map((line) => `${line.padEnd(Math.ceil((line.length + 1) / PIECE) * PIECE - 1)}\n`)
    .join('');

export const agreement = inPieces(`云海群英 用户协议

欢迎来到云海群英！开始游戏，就表示你同意下面的约定。

一、你的账号
你用自己取的名字登录。同一个名字就是同一个角色，请不要使用别人的名字登录，也不要把自己的角色卖给别人。

二、和别人相处
名字、聊天和公告会被其他玩家看到。请不要写侮辱、欺骗或违法的内容，也不要做广告。不合适的文字会被遮住或拒绝。

三、公平游戏
请不要使用外挂、脚本或修改过的游戏程序。服务器会重新计算每一场战斗和每一步棋，对不上的结果不算数。

四、虚拟物品
钻石、金币、英雄和其他物品只能在游戏里使用，不能换成现金。购买之前，请先看清楚价格和内容。未成年人购买前，请先得到父母的同意。

五、服务
我们会尽力让游戏稳定运行。需要维护或修改规则时，会提前用公告或邮件告诉你。

六、有问题怎么办
在“个人信息”的“设置”里可以联系客服，我们会尽快回答。`);

export const privacy = inPieces(`云海群英 隐私政策

我们只保存让游戏运行所需要的内容。

一、服务器保存什么
你的登录名字、角色的名字和进度、拥有的英雄和物品、你写给别人看的文字、你向客服提出的问题，以及你购买的记录。

二、你的设备保存什么
音量、帧率等设置，上次登录的名字，还有为了更快打开而留下的游戏文件。清除浏览器的数据，就会一起删除它们。

三、别人能看到什么
你的名字、头像、头像框、等级、战力、队伍和公会。你向客服提出的问题不会给其他玩家看。

四、我们不做什么
我们不读取你的通讯录、照片和位置，也不把你的资料卖给别人。

五、你可以做什么
你可以随时修改名字和头像。想删除角色和它的全部资料，请联系客服。`);
