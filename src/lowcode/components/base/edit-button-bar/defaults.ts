/**
 * A stored bar without `buttons` counts as empty; this array is shared.
 */
export default { buttons: [] }
