import { getProductUrl, type ProductCardStatus } from "@/customer-details/sales-events/product-status";
import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { safeLink } from "@/foundation/links/safe-link";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { RichMessageElement } from "@/services/agent-chat/chat.types";
import { RichCard } from "./RichCard";
import styles from "./RichCard.module.css";

interface ProductCardProps {
  element: RichMessageElement;
  label?: ProductCardStatus;
}

/** A product that was offered to the customer. The whole card opens its page; the button is there for the keyboard. */
export function ProductCard({ element, label }: ProductCardProps) {
  const href = safeLink(getProductUrl(element));
  const link = href && { href, target: "_blank", rel: "noopener noreferrer" };
  return (
    <RichCard element={{ ...element, buttons: [] }} label={label && <Pill hasBorder size="sm" {...label} />}>
      {link && (
        <>
          {/* biome-ignore lint/a11y/useAnchorContent: it repeats the button for the pointer. */}
          <a {...link} className={styles.cover} tabIndex={-1} aria-hidden />
          <div className={styles.open}>
            <Button
              {...link}
              kind="float"
              size="xs"
              icon={OpenInNew}
              aria-label="Go to product"
              tooltipContent="Go to product"
              tooltipProps={{ portal: true }}
            />
          </div>
        </>
      )}
    </RichCard>
  );
}
