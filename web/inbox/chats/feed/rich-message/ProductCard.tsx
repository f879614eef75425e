import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { safeLink } from "@/foundation/links/safe-link";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { RichMessageElement } from "@/services/agent-chat/chat.types";
import { getProductUrl } from "./product-buttons";
import { RichCard } from "./RichCard";

interface ProductCardProps {
  element: RichMessageElement;
  label?: "Added" | "Viewed";
}

/** A product that was offered to the customer. */
export function ProductCard({ element, label }: ProductCardProps) {
  const url = safeLink(getProductUrl(element));
  return (
    <RichCard
      element={element}
      label={label && <Pill kind={label === "Added" ? "success" : "default"} value={label} />}
    >
      {url && (
        <Button kind="plain" size="sm" icon={OpenInNew} href={url} target="_blank" rel="noopener noreferrer">
          Go to product
        </Button>
      )}
    </RichCard>
  );
}
