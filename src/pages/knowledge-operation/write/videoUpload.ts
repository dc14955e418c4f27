export function startVideoUpload(_started: () => void) {}
