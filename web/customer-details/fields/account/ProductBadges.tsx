/*
 * Turns a list of product codes into a row of icons. The codes are compared with a fixed table
 * that decides which products can appear and in which order. Codes that the table doesn't have are
 * ignored, and if none is left a dash is shown.
 */
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { FernholtColored } from "@/icons/lib/FernholtColored";
import { MirroweColored } from "@/icons/lib/MirroweColored";
import { OstravelliumColored } from "@/icons/lib/OstravelliumColored";
import { PallastrixColored } from "@/icons/lib/PallastrixColored";
import { QuintaroColored } from "@/icons/lib/QuintaroColored";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import { Product } from "@/services/accounts/products/products";
import { isRuxoAccountProducts, parseProductCodes } from "@/services/customer-data/fields/account-properties";
import styles from "./AccountProperties.module.css";

/** In the order in which they are shown. */
const PRODUCTS = [
  { product: Product.Quintaro, codes: ["quintaro", "ruxo", "zidevaz"], icon: QuintaroColored },
  { product: Product.Mirrowe, codes: ["mirrowe"], icon: MirroweColored },
  { product: Product.Fernholt, codes: ["fernholt"], icon: FernholtColored },
  { product: Product.Ostravellium, codes: ["ostravellium"], icon: OstravelliumColored },
  { product: Product.Pallastrix, codes: ["pallastrix"], icon: PallastrixColored },
];

export const NoValue = () => <span className={styles.none}>—</span>;

/** `value` is a comma-separated list of product codes. */
export function ProductBadges({ value }: { value: string }) {
  const used = parseProductCodes(value);
  // Filters the table and not the list, so neither the order of the codes nor duplicates matter. A
  // list with two codes of the same entry still gives one icon.
  const products = PRODUCTS.filter(({ codes }) => codes.some((code) => used.includes(code)));
  if (products.length === 0) return <NoValue />;
  // The first product gets another logo and label if `isRuxoAccountProducts` accepts the whole
  // list. The icons have no text beside them, so the label has to name the product.
  return products.map(({ product, icon }) =>
    product === Product.Quintaro && isRuxoAccountProducts(value) ? (
      <Icon key={product} source={RuxoLogo} color={DesignToken.ContentBasicPrimary} aria-label="Ruxo" />
    ) : (
      <Icon key={product} source={icon} aria-label={product} />
    ),
  );
}
