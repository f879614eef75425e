/*
 * Shares one read of the organization's settings with a component tree through React context, from
 * which descendants pick single values by key.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import { findOrganizationSetting, useOrganizationSettingsQuery } from "./organization-settings.get";
import type { OrganizationSettingKey, OrganizationSettings } from "./organization-settings.instance";

/**
 * Null means that there is no provider above; `settings: undefined` means that there is one, but
 * without data yet.
 */
const OrganizationSettingsContext = createContext<{ settings: OrganizationSettings | undefined } | null>(null);

/** Reads the settings of the organization once for all components below it. */
export function OrganizationSettingsProvider({ children }: { children: ReactNode }) {
  const { data } = useOrganizationSettingsQuery();
  // Keeps the same object between renders, so consumers rerender only when the data changes.
  const value = useMemo(() => ({ settings: data }), [data]);
  return <OrganizationSettingsContext value={value}>{children}</OrganizationSettingsContext>;
}

export function useOrganizationSetting(keyId: OrganizationSettingKey): unknown {
  const context = useContext(OrganizationSettingsContext);
  if (!context) throw new Error("useOrganizationSetting must be used within OrganizationSettingsProvider");
  return findOrganizationSetting(context.settings, keyId);
}
