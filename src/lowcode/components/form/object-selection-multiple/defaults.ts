import field from '../fieldDefaults'

export default { ...field, limitCount: 10 }
