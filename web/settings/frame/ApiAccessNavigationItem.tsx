/*
 * Shows the API access entry of the settings navigation with an alert badge at its right; the
 * badge's code is loaded separately, so the link doesn't wait for it.
 */
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { SettingsLink, type SettingsLinkProps } from "./SettingsLink";

const ApiAccessAlertBadge = lazyWhenOnline(
  async () => (await import("@/integrations/api-access/ApiAccessAlertBadge")).ApiAccessAlertBadge,
);

export function ApiAccessNavigationItem(props: SettingsLinkProps) {
  return (
    <SettingsLink
      {...props}
      rightNode={
        <Deferred>
          <ApiAccessAlertBadge />
        </Deferred>
      }
    />
  );
}
