import { useMemo } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";

const CustomerCart = lazyWithRetry(async () => (await import("./CustomerCart")).CustomerCart);

/** Of the cart preview with its header, thumbnails and footer. */
const COLLAPSED_HEIGHT = 126;

/** The cart preview of a customer who has a cart. For all others nothing is loaded. */
export function LazyCustomerCart({ customer, className }: { customer: Customer; className?: string }) {
  const { session_fields } = customer;
  const hasCart = useMemo(() => getCartContentFromCustomer({ session_fields }).isCartSupported, [session_fields]);
  if (!hasCart) return null;
  return (
    <ContentBoundary
      resetKeys={[customer.id]}
      loadingFallback={<SkeletonText animated width="100%" height={COLLAPSED_HEIGHT} className={className} />}
    >
      <div className={className}>
        <CustomerCart customer={customer} />
      </div>
    </ContentBoundary>
  );
}
