/*
 * Renders a visitor's cart as a card with a header, a body and a footer. The products and their
 * loading state come in as props, while the platform, totals and the empty and success states come
 * from the cart context. `CartPreview` keeps only whether it is expanded, and `renderBody` picks
 * between an error, custom content, a placeholder and the product list. A click on the card's
 * surface and the details button go through the same `toggle`.
 */
import { type ReactNode, useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { useHeightResizer } from "@/design-system/measurement/use-height-resizer";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatMoney } from "@/foundation/format/format-money";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { track } from "@/services/analytics/analytics.instance";
import { LinePriceCalculator } from "@/services/store-orders/line-price-calculator";
import type { OrderItem } from "@/services/store-orders/order-items";
import { DetailsError } from "../panel/DetailsPlaceholders";
import { LineItem } from "../store/LineItem";
import { getItemKey, OrderThumbnails } from "../store/OrderThumbnails";
import { onSurfaceClick } from "../store/on-surface-click";
import { getPlatformIcon } from "../store/store-platforms";
import styles from "./CartPreview.module.css";
import { useCartPreviewContext } from "./CartPreviewProvider";
import { CartPriceBadge } from "./CartPriceBadge";
import { CartPlacement, getCartPath, reportCartDisplayed } from "./cart-analytics";

function CartHeader() {
  const { platform, cart, shouldShowEmptyCart, ...content } = useCartPreviewContext();
  // A cart to be shown as empty may still hold items, so count and total are both forced to 0. The
  // currency still comes from the cart.
  const itemsCount = shouldShowEmptyCart ? 0 : content.itemsCount;
  const price = formatMoney(shouldShowEmptyCart ? 0 : cart.total, cart.currency);
  return (
    <div className={styles.header}>
      <Icon source={getPlatformIcon(platform)} size="medium" />
      <Text className={styles.title}>
        <strong>Cart</strong>
        {itemsCount > 0 && ` (${itemsCount})`}
      </Text>
      <CartPriceBadge itemsCount={itemsCount} price={price} shouldShowEmptyPriceState={itemsCount === 0} />
    </div>
  );
}

function CartItem({ item }: { item: OrderItem }) {
  const { platform, cartVersion } = useCartPreviewContext();
  // The calculator depends on both the platform and the version of the cart, so the line price
  // isn't worked out here.
  const price = LinePriceCalculator.forCart(platform, cartVersion).calculate(
    item.value,
    item.qty,
    item.discounts,
    item.currency,
  );
  // Only reports the click; opening the product is left to `LineItem`.
  const report = () =>
    track().buttonClicked({
      action: "cart_item_opened_in_new_tab",
      placement: "",
      source: platform,
      path: getCartPath(),
    });
  return <LineItem item={item} price={price} onOpenProduct={report} />;
}

/** The last activity, with the button that expands or collapses the cart. */
function CartFooter({ children }: { children: ReactNode }) {
  const { lastActivityEvent: time } = useCartPreviewContext();
  // Worked out inside `useNow` so that the relative time can move on without new data. With no
  // activity the text is empty, but the footer still shows its button.
  const text = useNow(() => (time ? `Last activity ${formatRelativeTime(time, { short: true })}` : ""));
  return (
    <div className={styles.footer}>
      <Text size="xs" className={styles.secondary}>
        {text}
      </Text>
      {children}
    </div>
  );
}

interface CartPreviewProps {
  items: OrderItem[];
  /**
   * `items` may already hold entries while this is true; those without a title yet are shown as
   * loading.
   */
  isLoading: boolean;
  hasError: boolean;
  onRetry: () => void;
  /** Replaces the product list, for a customer who has a chat. */
  renderContent?: (content: { chatId: string; items: OrderItem[]; isLoading: boolean }) => ReactNode;
}

/** What is in the visitor's cart. Needs a `CartPreviewProvider`. */
export function CartPreview({ items, isLoading, hasError, onRetry, renderContent }: CartPreviewProps) {
  const { chatId, platform, itemsCount, shouldShowEmptyCart, shouldShowSuccessState, successPrice } =
    useCartPreviewContext();
  const [isExpanded, setIsExpanded] = useState(false);
  const { size, handleResizeRef } = useHeightResizer();
  // Reports on mount and again when the chat or platform changes, not when the products do.
  // Without a chat nothing is reported.
  useEffect(() => {
    if (chatId) reportCartDisplayed(chatId, platform);
  }, [chatId, platform]);

  // Expanding is tracked together with the control that caused it; collapsing only changes the
  // state.
  function expand(placement: string) {
    setIsExpanded(true);
    track().cartExpanded({ placement, source: platform, path: getCartPath() });
  }
  const toggle = (placement: string) => (isExpanded ? setIsExpanded(false) : expand(placement));

  function renderBody() {
    // The order matters: an error hides everything else in the body, even custom content.
    if (hasError) return <DetailsError message="Couldn't load the cart." onRetry={onRetry} />;
    // Comes before the check for an empty cart, so custom content gets an empty list and decides
    // itself how to show it.
    if (renderContent && chatId) return renderContent({ chatId, items: shouldShowEmptyCart ? [] : items, isLoading });
    if (itemsCount === 0 || shouldShowEmptyCart) {
      return (
        <Text size="sm" className={styles.secondary}>
          No products yet
        </Text>
      );
    }
    // The full list needs both `isExpanded` and finished loading. During a reload an expanded cart
    // falls back to thumbnails, and the list returns afterwards because `isExpanded` is left
    // alone.
    return (
      <>
        {isExpanded && !isLoading ? (
          <ul className={styles.items}>
            {items.map((item, at) => (
              <CartItem key={getItemKey(item, at)} item={item} />
            ))}
          </ul>
        ) : (
          <OrderThumbnails
            items={items}
            isLoading={false}
            isItemLoading={({ title }) => isLoading && !title}
            onExpand={() => expand(CartPlacement.OVERFLOW_COUNTER)}
          />
        )}
        <CartFooter>
          {(!isExpanded || items.length > 1) && (
            <Button
              kind="plain"
              size="xs"
              aria-label={isExpanded ? "Hide details, collapse cart" : "Show details, expand cart"}
              onClick={() => toggle(CartPlacement.SHOW_DETAILS_BUTTON)}
            >
              {isExpanded ? "Hide details" : "Show details"}
            </Button>
          )}
        </CartFooter>
      </>
    );
  }

  // The height follows the content with a transition. In the success state nothing is measured, so the card keeps it.
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the details button does the same for the keyboard.
    <section
      aria-label="Cart"
      className={styles.cart}
      onClick={onSurfaceClick(() => toggle(CartPlacement.CART_SURFACE))}
    >
      <div className={styles.frame} style={{ height: size || undefined }}>
        {shouldShowSuccessState ? (
          <div key="success" role="status" className={styles.success}>
            <Icon source={CheckCircleFilled} size="large" color={DesignToken.ContentBasicPositive} />
            <Text bold>Order placed ∙ {successPrice}</Text>
          </div>
        ) : (
          <div key="content" ref={handleResizeRef}>
            <div className={styles.content}>
              <CartHeader />
              {renderBody()}
            </div>
          </div>
        )}
      </div>
    </section>
  );
}
