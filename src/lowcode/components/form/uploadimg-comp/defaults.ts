/*
 * Extends the shared settings: cropping is off and the ratios are square.
 */
import field from '../chosenDefaults'

export default {
  ...field,
  type: 0,
  openCropper: false,
  cropperRadioType: 'fixed',
  cropperRadio: '1:1',
  fixedCropperRadio: '1:1',
  customCropperRadio: '1:1',
}
