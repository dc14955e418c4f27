/** The brand's texts. All but the product's name are set by the deployment. */
const texts = {
  /** The maker's short name. */
  sponsor: () => window.sponsor,
  /** Who made it, as a line. */
  undertake: () => `技术支持：${window.undertake}`,
  /** The number of the service. */
  hotline: () => window.hotline,
  appName: () => '岚柯汇',
}

export const BrandInfo = {
  get(key: keyof typeof texts): string {
    if (!Object.hasOwn(texts, key)) throw new Error(`Key [${key}] is not defined`)
    return texts[key]()
  },
}
