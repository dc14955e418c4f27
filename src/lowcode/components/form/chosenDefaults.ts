import { staticI18n } from '../../texts'
import field from './fieldDefaults'

/** The same for fields whose value is chosen or uploaded; they keep their message under a name of its own. */
export default { ...field, REQUIRED_ERROR: staticI18n.notFilled.zhCn }
