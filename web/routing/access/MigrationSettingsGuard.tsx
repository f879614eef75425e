/*
 * Puts a placeholder in the place of settings screens that an account can't use yet. The guard
 * decides by permissions alone and returns the screen, the standard placeholder or the caller's
 * fallback. The placeholder brings its own page header, unless it is nested in a page that has
 * one, as in the tabbed variant.
 */
import type { ReactNode } from "react";
import { useLocation } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { Time } from "@/icons/lib/Time";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { findSettingsItem } from "../settings/settings-navigation";
import { type SettingsTab, useSettingsTabItems } from "../settings/use-settings-tab-items";

interface MigrationSettingsGuardProps {
  /** `legacy` blocks every account with legacy products, `inactive-fernholt` only those without help-desk rights. */
  blockWhen: "legacy" | "inactive-fernholt";
  fernholtPermission?: Permission;
  /**
   * Used for `inactive-fernholt` only; `legacy` shows the standard placeholder whatever is passed
   * here.
   */
  fallback?: ReactNode;
  children: ReactNode;
}

/** Withholds a settings screen from accounts that still run on the legacy products. */
export function MigrationSettingsGuard({
  blockWhen,
  fernholtPermission = Permission.ViewFernholtSettings,
  fallback = <MigrationSettingsUnavailable />,
  children,
}: MigrationSettingsGuardProps) {
  const { resolver: has } = usePermissionResolver();
  // This comes first, so an account without legacy products sees the screen under either
  // `blockWhen`.
  if (!has(Permission.AccessToLegacyProducts)) return children;
  if (blockWhen === "legacy") return <MigrationSettingsUnavailable />;
  // Holding `TicketingModuleAccess` without `fernholtPermission`, or the reverse, still leads to
  // the fallback.
  return has(Permission.TicketingModuleAccess) && has(fernholtPermission) ? children : fallback;
}

export function MigrationSettingsUnavailable({ withHeader = true }: { withHeader?: boolean }) {
  const { pathname } = useLocation();
  const notice = (
    <EmptyState
      centered
      icon={<Icon source={Time} />}
      title="We're preparing this section for you"
      description="You'll get access once your upgrade to Ruxo is complete."
    />
  );
  return withHeader ? <Page title={findSettingsItem(pathname)?.title ?? "Settings"}>{notice}</Page> : notice;
}

export function MigrationSettingsTabbedUnavailable({ title, tabs }: { title: string; tabs: readonly SettingsTab[] }) {
  const { items } = useSettingsTabItems(tabs);
  return (
    <Page title={title} tabs={items}>
      <MigrationSettingsUnavailable withHeader={false} />
    </Page>
  );
}
