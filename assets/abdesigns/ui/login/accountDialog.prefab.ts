import { button, closeButton, dialog, field, label, labelOf, screen, veil } from '../../../kit';

/** The login with a name and a password. */
const titleLb = label({ style: 'plaque' });
const btnClose = closeButton();
const m_username = field({ width: 360, placeholder: '请输入账号', maxLength: 16, at: [50, 78] });
const m_password = field({ width: 360, placeholder: '请输入密码', password: true, at: [50, -14] });
const m_btnRegister = button('yellow', { width: 240, at: [0, -122] });

export default screen(
  veil(),
  dialog({ title: titleLb, size: [560, 400], close: btnClose }, [
    label({ text: '账号', style: 'heading', at: [-190, 78] }),
    label({ text: '密码', style: 'heading', at: [-190, -14] }),
    m_username,
    m_password,
    m_btnRegister,
  ]),
).with('AccountDialog', {
  m_btnRegister,
  m_username,
  m_password,
  titleLb,
  btnLb: labelOf(m_btnRegister),
  btnClose,
});
