/*
 * Renders one product as a list item with its thumbnail, title, variant, SKU, quantity, unit price
 * and store link. The prices arrive already calculated and are only formatted here, in the item's
 * currency.
 */
import { Text } from "@/design-system/text/Text";
import { formatMoney } from "@/foundation/format/format-money";
import type { LinePrice } from "@/services/store-orders/line-price-calculator";
import type { OrderItem } from "@/services/store-orders/order-items";
import { CutText } from "../customer-card/CardRow";
import { ItemThumbnail } from "./ItemThumbnail";
import styles from "./Store.module.css";
import { StoreLinkButton } from "./StoreLinkButton";

/** Shopify's name for the only variant of a product. */
const DEFAULT_VARIANT = "Default Title";

interface LineItemProps {
  item: OrderItem;
  price: LinePrice;
  onOpenProduct: () => void;
}

/** A product in an order card or a cart. */
export function LineItem({ item, price, onOpenProduct }: LineItemProps) {
  // `filter(Boolean)` removes the `false` that a default variant yields as well as missing or
  // empty texts, so the separator stands only between two real ones. Variant "Blue" with SKU "P-1"
  // gives "Blue ∙ P-1"; the default variant leaves "P-1".
  const secondary = [item.variantTitle !== DEFAULT_VARIANT && item.variantTitle, item.sku].filter(Boolean).join(" ∙ ");
  // The price before any discount: it follows the quantity when there is none, and is struck
  // through after the discounted price otherwise.
  const unitPrice = formatMoney(price.unitPrice, item.currency);
  return (
    <li className={styles.item}>
      <ItemThumbnail item={item} />
      <div className={styles.item__texts}>
        <Text as="div" size="sm" semiBold>
          <CutText text={item.title} />
        </Text>
        {secondary && (
          <Text as="div" size="xs" className={styles.secondary}>
            <CutText text={secondary} />
          </Text>
        )}
        <Text as="div" size="sm">
          {item.qty} x {price.isDiscounted ? formatMoney(price.discountedUnitPrice, item.currency) : unitPrice}
          {price.isDiscounted && (
            <>
              &nbsp;&nbsp;<s className={styles.secondary}>{unitPrice}</s>
            </>
          )}
        </Text>
      </div>
      <div className={styles.item__link}>
        <StoreLinkButton
          url={item.productPreviewUrl}
          label="View product in store"
          tooltip="View in store"
          onClick={onOpenProduct}
        />
      </div>
    </li>
  );
}
