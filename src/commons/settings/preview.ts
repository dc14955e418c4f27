/** The build that shows courses, subjects and news before they are published. */
export const isPreview = () => import.meta.env.MODE === 'preview'
