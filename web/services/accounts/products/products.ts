/*
 * Defines the product identifiers and what is derived from them: display order, readable name and
 * configured app id. Product is both an object and a type, so the same name serves for comparing
 * values and for declaring them.
 */
import { getConfig } from "@/foundation/config/config.instance";

/** Product identifiers, as the accounts service uses them in roles, scopes and organizations. */
export const Product = {
  Quintaro: "Quintaro",
  Fernholt: "Fernholt",
  Mirrowe: "Mirrowe",
  Ostravellium: "Ostravellium",
  Pallastrix: "Pallastrix",
  Platform: "Platform",
  PartnerProgram: "PartnerProgram",
  Accounts: "Accounts",
  ZideVaz: "ZideVaz",
} as const;
export type Product = (typeof Product)[keyof typeof Product];

const DISPLAY_ORDER: Product[] = [
  Product.Quintaro,
  Product.Mirrowe,
  Product.Fernholt,
  Product.Ostravellium,
  Product.Pallastrix,
  Product.PartnerProgram,
];

/** Sorts in place. Products without a place in the order come first. */
export function sortProducts(products: Product[]): Product[] {
  // ZideVaz, Accounts and Platform all get -1 from indexOf, so they precede Quintaro at 0 and, as
  // the sort is stable, keep their order among themselves.
  return products.sort((a, b) => DISPLAY_ORDER.indexOf(a) - DISPLAY_ORDER.indexOf(b));
}

export function productDisplayName(product: Product): string {
  return product === Product.PartnerProgram ? "Partner Program" : product;
}

/** @public */
export function productAppId(product: Product): string | null {
  const { quintaro, fernholt, mirrowe, ostravellium, pallastrix, partnerProgram } = getConfig().productApps;
  const appIds: Partial<Record<Product, string>> = {
    [Product.Quintaro]: quintaro,
    [Product.Fernholt]: fernholt,
    [Product.Mirrowe]: mirrowe,
    [Product.Ostravellium]: ostravellium,
    [Product.Pallastrix]: pallastrix,
    [Product.PartnerProgram]: partnerProgram,
  };
  // The result is null both for a product without an entry, such as ZideVaz, and for an empty
  // configured id.
  return appIds[product] || null;
}
