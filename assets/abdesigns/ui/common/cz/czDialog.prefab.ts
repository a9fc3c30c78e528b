import { question } from '../question';

const { root, fields, bind } = question();

export default bind(root.with('CZDialogView', fields));
