/*
 * Offers one label with two destinations, chosen by permission: a route to the website settings,
 * or the external marketplace for those with access to legacy products. The optional `onClick`
 * runs in both cases.
 */
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";

const LABEL = "Connect your store";

/** The action of a screen that is empty because sales aren't tracked. Legacy products do that in their marketplace. */
export function ConnectStoreButton({ onClick }: { onClick?: () => void }) {
  const hasMarketplace = usePermission(Permission.AccessToLegacyProducts);
  if (!hasMarketplace) {
    return (
      <RouteButton kind="primary" to={SettingsPaths.WEBSITES} onClick={onClick}>
        {LABEL}
      </RouteButton>
    );
  }
  function openMarketplace() {
    // Called by hand because this button's click handler is taken by opening the marketplace; the
    // route button gets the callback directly.
    onClick?.();
    openExternalUrl(getRevenueMarketplaceLink());
  }
  return (
    <Button kind="primary" icon={OpenInNew} iconPosition="right" onClick={openMarketplace}>
      {LABEL}
    </Button>
  );
}
