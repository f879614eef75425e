/*
 * Shows the tabs at the bottom of the widget and switches views with them. The default widget
 * decides which set of tabs is built from the store. A tab either names a target view, in which
 * case this component works out whether it is active and opens it, or brings its own active flag
 * and click handler.
 */
import styled from "@emotion/styled";
import { BUTTON_RESET } from "../elements/layout";
import { focusOutline } from "../forms/fields/field-parts";
import { closeMoment } from "../moments/moment-view";
import { useWidgetStore } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { pallastrixTabs, quintaroTabs, type Tab } from "./tabs";
import { useStoreValue } from "./use-store-value";

const Bar = styled.nav(({ theme }) => ({
  position: "relative",
  display: "flex",
  flex: "none",
  margin: "4px 12px 8px",
  padding: 4,
  borderRadius: 20,
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.lg}`,
}));

const TabButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  alignItems: "center",
  gap: 2,
  padding: "6px 0",
  borderRadius: 16,
  color: theme.colors.tertiaryTextColor,
  fontWeight: 500,
  ...theme.typography.caption,
  transition: "color 150ms, background 150ms",
  ":hover": { color: theme.colors.primaryTextColor },
  "&[aria-current=page]": { background: theme.colors.surfaceVariant, color: theme.colors.primaryTextColor },
  ":focus-visible": { ...focusOutline(theme), outlineOffset: -2 },
}));

const getTabs = (store: WidgetStore) =>
  store.getApplicationState("defaultWidget") === "quintaro" ? quintaroTabs(store) : pallastrixTabs(store);

export function TabBar() {
  const store = useWidgetStore();
  const tabs = useStoreValue(getTabs);
  const showsMoment = store.getView("Moment")?.show;
  // While a Moment is shown it covers the current view, so a tab with a target view is not marked
  // as current even if that view lies behind it. Tabs without a target decide for themselves.
  const isActive = (tab: Tab) =>
    "targetView" in tab ? !showsMoment && tab.targetView === store.getCurrentView() : tab.isActive;

  // A shown Moment is closed first, since it would otherwise stay in front of the view that the
  // tab opens. This also holds for the tab whose view is already current.
  function press(tab: Tab) {
    if (showsMoment) closeMoment(store);
    if ("targetView" in tab) store.setCurrentView(tab.targetView);
    else tab.onClick();
  }

  return (
    <Bar>
      {tabs.map((tab) => (
        <TabButton
          key={tab.label}
          type="button"
          aria-current={isActive(tab) ? "page" : undefined}
          onClick={() => press(tab)}
        >
          <tab.icon width={22} height={22} aria-hidden />
          {tab.label}
        </TabButton>
      ))}
    </Bar>
  );
}
