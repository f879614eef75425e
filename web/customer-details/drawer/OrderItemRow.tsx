/*
 * Renders one item of an order, with its picture and title on one side and its quantity and unit
 * price on the other. `OrderItemRow` calculates the line price once and gives the same result to
 * the popover and to the pill, so their amounts can't differ. Both format money in the item's own
 * currency.
 */
import type { ReactNode } from "react";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Link } from "@/design-system/link/Link";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatMoney } from "@/foundation/format/format-money";
import { safeLink } from "@/foundation/links/safe-link";
import { websiteLink } from "@/foundation/links/website-link";
import { Discount } from "@/icons/lib/Discount";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { type LinePrice, LinePriceCalculator } from "@/services/store-orders/line-price-calculator";
import type { OrderItem } from "@/services/store-orders/order-items";
import { DetailsRow } from "../panel/DetailsRow";
import { ItemThumbnail } from "../store/ItemThumbnail";
import styles from "./OrderDetails.module.css";

/**
 * Shared by both tooltips of a row, so that the price details and the discount hint appear and
 * vanish at the same pace.
 */
const HOVER = { portal: true, hoverOnDelay: 300, hoverOffDelay: 300 };

interface PricedItem {
  item: OrderItem;
  price: LinePrice;
}

/**
 * Used in the row and in the popover. Without a variant title it renders nothing, so no blank line
 * is left under the item's title.
 */
function Variant({ item }: { item: OrderItem }) {
  if (!item.variantTitle) return null;
  return (
    <Text as="div" size="sm" className={styles.secondary}>
      {item.variantTitle}
    </Text>
  );
}

/**
 * `children` is the trigger, and the details go into the tooltip. The full unit price is struck
 * through beside the reduced one only for a discounted item. The row of discount names also needs
 * at least one name that isn't blank.
 */
function OrderItemDetailsPopover({ item, price, children }: PricedItem & { children: ReactNode }) {
  const format = (amount: number) => formatMoney(amount, item.currency);
  // Makes codes readable and drops discounts without a name. For example, the titles
  // "SUMMER_SALE", undefined and "_" become "SUMMER SALE", "" and "", and only the first is left
  // after the filter.
  const titles = (item.discounts ?? []).map(({ title = "" }) => title.replaceAll("_", " ").trim()).filter(Boolean);
  // An item without a preview URL skips `websiteLink`. The product link below is rendered only if
  // `safeLink` gives back an address, so keep that call when changing how the URL is built.
  const href = safeLink(item.productPreviewUrl && websiteLink(item.productPreviewUrl));
  return (
    <Tooltip
      {...HOVER}
      placement="left"
      className={styles.popover}
      triggerClassName={styles.trigger}
      triggerRenderer={children}
    >
      <div className={styles.popover__head}>
        <ItemThumbnail item={item} size="large" />
        <div>
          <Heading as="h3" size="xs">
            {item.title}
          </Heading>
          <Variant item={item} />
        </div>
      </div>
      {item.sku && (
        <DetailsRow label="SKU">
          <span className={styles.inline}>
            {item.sku}
            <InlineCopyButton textToCopy={item.sku} tooltipText="Copy SKU" />
          </span>
        </DetailsRow>
      )}
      <DetailsRow label="Quantity">{item.qty}</DetailsRow>
      <DetailsRow label="Cost per item">
        <span className={styles.inline}>
          {price.isDiscounted && <s className={styles.secondary}>{format(price.unitPrice)}</s>}
          {format(price.discountedUnitPrice)}
        </span>
      </DetailsRow>
      {price.isDiscounted && titles.length > 0 && <DetailsRow label="Discounts">{titles.join(", ")}</DetailsRow>}
      <DetailsRow label="Subtotal">
        <strong>{format(price.totalDiscountedPrice)}</strong>
      </DetailsRow>
      {href && (
        <Link bold href={href} target="_blank" rel="noopener noreferrer" className={styles.popover__link}>
          Go to product
          <Icon source={OpenInNew} size="small" />
        </Link>
      )}
    </Tooltip>
  );
}

function PricePill({ item, price }: PricedItem) {
  // The quantity is printed without decimals and the price is that of one unit after discounts.
  // Three units that cost 8 each after a discount give "3 x " and the formatted 8, not the total
  // of 24, which is in the popover.
  const value = `${item.qty.toFixed(0)} x ${formatMoney(price.discountedUnitPrice, item.currency)}`;
  // Without a discount there is nothing to explain, so the plain pill comes without a tooltip.
  if (!price.isDiscounted) return <Pill value={value} />;
  return (
    <Tooltip
      {...HOVER}
      kind="invert"
      placement="top"
      focusableTrigger
      triggerRenderer={<Pill kind="info" icon={Discount} value={value} />}
    >
      Discount applied
    </Tooltip>
  );
}

/** An item in the order drawer. Hovering its thumbnail or title shows its price details. */
export function OrderItemRow({ item }: { item: OrderItem }) {
  // Calculated anew on each render from the item alone, so a changed quantity or discount shows at
  // once, with no stored price to refresh.
  const price = LinePriceCalculator.forOrder().calculate(item.value, item.qty, item.discounts, item.currency);
  // The popover's trigger is a real button, which the keyboard can reach. Its explicit type keeps
  // it from submitting a form around it. The price pill stays outside, so it can have its own
  // tooltip.
  return (
    <li className={styles.item}>
      <OrderItemDetailsPopover item={item} price={price}>
        <button type="button" className={styles.product}>
          <ItemThumbnail item={item} />
          <span>
            <Text size="sm" bold className={styles.product__title}>
              {item.title}
            </Text>
            <Variant item={item} />
          </span>
        </button>
      </OrderItemDetailsPopover>
      <div className={styles.price}>
        <PricePill item={item} price={price} />
      </div>
    </li>
  );
}
