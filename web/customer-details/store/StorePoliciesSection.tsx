/*
 * Shows a card with the policies of the Shopify store in the customer's session.
 * StorePoliciesSection reads the store and the platform from the session fields and mounts
 * Policies only when both fit, so the hooks in there run with a real store ID. Policies turns that
 * ID into an account ID and the account ID into a list of policies. Each policy leads to its page
 * in two ways, by its title and by a button.
 */
import { InlineActions } from "@/design-system/inline-actions/InlineActions";
import { Link } from "@/design-system/link/Link";
import { safeLink } from "@/foundation/links/safe-link";
import { websiteLink } from "@/foundation/links/website-link";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getSessionField } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { isShopifyPlatform } from "@/services/store-orders/external-accounts.types";
import { shopPoliciesQuery } from "@/services/store-orders/store-orders.get";
import { useOwnShopifyAccountId } from "@/services/store-orders/use-store-connection";
import { CutText } from "../customer-card/CardRow";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import styles from "./Store.module.css";
import { StoreLinkButton } from "./StoreLinkButton";

function Policies({ storeId }: { storeId: string }) {
  const accountId = useOwnShopifyAccountId(storeId);
  // A hook can't be called conditionally, so without an account ID the query is still set up, but
  // disabled.
  const { data: policies } = shopPoliciesQuery.useQuery(accountId ?? "", { enabled: Boolean(accountId) });
  // Covers both missing data and an empty list, so the card never shows without rows.
  if (!policies?.length) return null;
  return (
    <DraggableDetailsCard label="Store policies">
      {policies.map(({ type, title, url }) => (
        <InlineActions
          key={type}
          className={styles.policy}
          actions={
            <StoreLinkButton
              url={url}
              label={`View ${title} policy`}
              tooltip="View policy"
              tooltipPlacement="top-end"
            />
          }
        >
          <Link href={safeLink(websiteLink(url)) ?? undefined} target="_blank" rel="noopener noreferrer">
            <CutText text={title} />
          </Link>
        </InlineActions>
      ))}
    </DraggableDetailsCard>
  );
}

/** The policies of the Shopify store that the customer is browsing. */
export function StorePoliciesSection({ customer }: { customer: Customer }) {
  const storeId = getSessionField(customer, "cca_store_id");
  return storeId && isShopifyPlatform(getSessionField(customer, "cca_platform")) ? (
    <Policies storeId={storeId} />
  ) : null;
}
