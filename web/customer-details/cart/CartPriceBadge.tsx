import { Icon } from "@/design-system/icon/Icon";
import { countOf } from "@/foundation/format/numbers";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import styles from "./CartPriceBadge.module.css";

interface CartPriceBadgeProps {
  itemsCount: number;
  /** The formatted total. */
  price: string;
  /** Greys the badge out. */
  shouldShowEmptyPriceState?: boolean;
}

/** A cart in one line: its item count and its total. */
export function CartPriceBadge({ itemsCount, price, shouldShowEmptyPriceState = false }: CartPriceBadgeProps) {
  return (
    <span
      role="img"
      aria-label={`${countOf(itemsCount, "item")} in cart, ${price}`}
      className={styles.badge}
      data-empty={shouldShowEmptyPriceState || undefined}
    >
      <Icon source={ShoppingCart} size="xsmall" />
      {itemsCount} ∙ {price}
    </span>
  );
}
