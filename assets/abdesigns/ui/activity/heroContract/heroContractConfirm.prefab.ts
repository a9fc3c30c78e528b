import { button, dialog, label, popup } from '../../../../kit';
import { call, node } from '../../../../prefab';
import { column } from '../../hero/growth';
import { heroPlace, rings } from './pair';

/* Explains the effects of a contract on both heroes before the player agrees. */

const WIDTH = 500;

const own = heroPlace('own', '担保的英雄', [-130, 150]);
const guest = heroPlace('qyHero', '契约英雄', [130, 150]);

const rule = node({ name: 'rule', anchor: [0.5, 1], size: [WIDTH, 60] }, [
  label({ name: 'index', align: 'left', at: [-WIDTH / 2, -16] }),
  label({ name: 'Label', wrap: WIDTH - 40, anchor: [0, 1], align: 'left', at: [40 - WIDTH / 2, 0] }),
]);
const desLayout = column(rule, { name: 'rules', at: [0, 30] }, 12);

const cancel = button('blue', { name: 'cancel', text: 70011, width: 210, at: [-118, -246] });
const confirm = button('yellow', { name: 'confirm', text: 3192002, width: 210, at: [118, -246] });

const view = popup(
  dialog({ title: '签订契约', size: [580, 640] }, [
    own.item,
    own.words,
    rings([0, 150]),
    guest.item,
    guest.words,
    desLayout,
    cancel,
    confirm,
  ]),
).with('HeroContractConfirmView', { linkAsset: own.item, qyAsset: guest.item, desLayout });
cancel.set({ clickEvents: [call(view, 'onClickCancel')] });
confirm.set({ clickEvents: [call(view, 'onClickConfirm')] });
export default view;
