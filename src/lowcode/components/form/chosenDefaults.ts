import { staticI18n } from '../../texts'
import field from './fieldDefaults'

/** Defaults for fields whose value is chosen or uploaded. Their message for an empty field has its own key. */
export default { ...field, REQUIRED_ERROR: staticI18n.notFilled.zhCn }
