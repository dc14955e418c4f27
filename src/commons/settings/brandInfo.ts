/** The brand's texts, set by the deployment except for the product's name. */
const texts = {
  /** The company's short name. */
  sponsor: () => window.sponsor,
  /** The line about who made the product. */
  undertake: () => `技术支持：${window.undertake}`,
  /** The support hotline. */
  hotline: () => window.hotline,
  appName: () => '岚柯汇',
}

export const BrandInfo = {
  get(key: keyof typeof texts): string {
    if (!Object.hasOwn(texts, key)) throw new Error(`Key [${key}] is not defined`)
    return texts[key]()
  },
}
