/** The website platforms that an organization can be set up from. */
export const ProductSource = { WORDPRESS: "wordpress", SHOPIFY: "shopify", WEBFLOW: "webflow" } as const;
export type ProductSource = (typeof ProductSource)[keyof typeof ProductSource];

export function parseProductSource(value: string | null | undefined): ProductSource | null {
  const source = value?.toLowerCase();
  return Object.values(ProductSource).find((known) => known === source) ?? null;
}
