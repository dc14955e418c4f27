import field from '../fieldDefaults'

export default { ...field, showCreateTime: false }
