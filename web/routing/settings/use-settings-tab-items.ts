import { useMemo } from "react";
import { useLocation } from "react-router";
import type { TabItem } from "@/design-system/tabs/tabs.types";
import type { IconComponent } from "@/icons/icon-component";
import { type SettingsGate, useSettingsGate } from "../access/use-settings-gate";
import { useLinkProps } from "../use-link-props";

export interface SettingsTab extends SettingsGate {
  id: string;
  title: string;
  /** Where the tab links; it is selected on every path that starts with this. */
  path: string;
  icon?: IconComponent;
}

interface TabItemsOptions {
  /** Replace the titles, by tab id. */
  labels?: Record<string, TabItem["label"]>;
  /** The links keep the current query string. */
  preserveSearch?: boolean;
}

/** Turns a settings page's tabs into the `tabs` of its `Page`, leaving out those that the viewer may not see. */
export function useSettingsTabItems<Tab extends SettingsTab>(
  tabs: readonly Tab[],
  { labels, preserveSearch = false }: TabItemsOptions = {},
): { items: TabItem[]; activeTab: Tab | undefined } {
  const passesGate = useSettingsGate();
  const getLinkProps = useLinkProps();
  const { pathname, search } = useLocation();
  const visibleTabs = useMemo(() => tabs.filter(passesGate), [tabs, passesGate]);
  const activeTab = visibleTabs.find(({ path }) => pathname.startsWith(path)) ?? visibleTabs[0];
  const items = visibleTabs.map((tab) => ({
    ...getLinkProps(preserveSearch ? { pathname: tab.path, search } : tab.path),
    key: tab.id,
    label: labels?.[tab.id] ?? tab.title,
    icon: tab.icon,
    selected: tab === activeTab,
  }));
  return { items, activeTab };
}
