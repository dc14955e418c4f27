import field from '../fieldDefaults'

export default { ...field, maxTextCount: 20_000, editorHeight: 120 }
