/*
 * Sends a signed-in user who opens the bare settings path on to a concrete page. The component
 * renders only when the loader finds nowhere to redirect to.
 */
import { redirect } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { LockBlack } from "@/icons/lib/LockBlack";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { findFirstSettingsPath } from "@/routing/settings/use-visible-settings-navigation";
import { signedInLoader } from "@/services/auth/signed-in-loader";

const openLastPage = createSectionRedirectLoader("settings");

export const loader = signedInLoader(async ({ request }) => {
  const path = await findFirstSettingsPath();
  // The section's own redirect wins over the first visible path. With neither, the loader returns
  // null and the restricted notice below is shown.
  return openLastPage({ request }) ?? (path ? redirect(path) : null);
});

/** For somebody who may see none of the settings. */
export default function SettingsIndex() {
  return (
    <Page title="Settings">
      <EmptyState
        centered
        icon={<Icon source={LockBlack} />}
        title="Access restricted"
        description="These settings are managed by your admins. Ask one of them if something needs to change."
      />
    </Page>
  );
}
