import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { LockBlack } from "@/icons/lib/LockBlack";
import { Redirect } from "@/routing/Redirect";
import { createSectionRedirectLoader } from "@/routing/sections/create-section-redirect-loader";
import { listSettingsItems, SettingsNavigationItemId } from "@/routing/settings/settings-navigation";
import { useVisibleSettingsNavigation } from "@/routing/settings/use-visible-settings-navigation";

export const clientLoader = createSectionRedirectLoader("settings");

/** Opens the channels overview, or else the first screen that the viewer may see. */
export default function SettingsIndex() {
  const items = listSettingsItems(useVisibleSettingsNavigation());
  const first = items.find(({ id }) => id === SettingsNavigationItemId.CHANNELS) ?? items[0];
  if (first) return <Redirect to={first.to} />;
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
