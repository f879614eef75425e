/*
 * Starts Shopify's authorization for one store and tells it which address to come back to. That
 * address carries the dialog and the store as parameters, from which UpsellDialog selects the
 * store again.
 */
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { initOauth } from "@/services/websites/oauth";
import { OauthProvider } from "@/services/websites/oauth.constants";
import type { Website } from "@/services/websites/websites.types";
import { SKILL_MODAL_PARAM, SKILL_WEBSITE_PARAM, UPSELL_CART } from "../skill-modals";

interface ShopifyConnectButtonProps {
  website: Website;
  children: string;
}

/** Asks for the store's permission. The consent page returns to this dialog. */
export function ShopifyConnectButton({ website: { uuid, hostname }, children }: ShopifyConnectButtonProps) {
  const { pathname } = useLocation();
  const { run, isPending } = useAsyncAction();
  // Only these two parameters are put after the current path, so others in the address are not
  // kept. URLSearchParams also escapes the values.
  const query = new URLSearchParams({ [SKILL_MODAL_PARAM]: UPSELL_CART, [SKILL_WEBSITE_PARAM]: uuid });
  // Running it through the hook gives the button its loading state and the failure its message.
  const connect = () =>
    run(
      () =>
        initOauth({
          platform: OauthProvider.SHOPIFY,
          websiteUuid: uuid,
          hostname,
          returnPath: `${pathname}?${query}`,
        }),
      { errorMessage: "Couldn't connect to Shopify. Try again." },
    );
  return (
    <Button kind="primary" size="lg" loading={isPending} onClick={() => void connect()}>
      {children}
    </Button>
  );
}
