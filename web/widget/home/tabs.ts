/*
 * Builds the tab lists for the two widget modes from the current store. Both start with the home
 * tab and add others only where the store offers something to open. The lists are plain snapshots,
 * so they have to be built again when the store changes.
 */
import type { IconComponent } from "@/icons/icon-component";
import { ChatDots } from "@/icons/lib/ChatDots";
import { Support } from "@/icons/lib/Support";
import { Tickets } from "@/icons/lib/Tickets";
import { getEnabledProperties } from "../store/conditions";
import type { ViewName } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";
import { isHelpBooster, isTicketBooster, openApp } from "./boosters";
import { getContactTargetView } from "./contact-options";
import { FAQ_CARD_LIMIT } from "./Faq";
import { HomeIcon } from "./HomeIcon";

/**
 * A tab either names the view it leads to, or brings its own action and then has to say itself
 * whether it is active.
 */
export type Tab = { label: string; icon: IconComponent } & (
  | { targetView: ViewName }
  | { onClick: () => void; isActive: boolean }
);

const homeTab = ({ localize }: WidgetStore): Tab => ({
  label: localize("home"),
  icon: HomeIcon,
  targetView: "Homescreen",
});

export function quintaroTabs(store: WidgetStore): Tab[] {
  const { localize } = store;
  const apps = store.getView("Homescreen")?.apps ?? [];
  const help = apps.find(isHelpBooster);
  const moment = store.getView("Moment");
  const tabs: Tab[] = [homeTab(store), { label: localize("chat"), icon: ChatDots, targetView: "Chat" }];
  if (help) {
    // The "Moment" view can hold any app, so being shown isn't enough: it must hold the help app.
    const isActive = Boolean(moment?.show) && moment?.data.boosterId === help.id;
    tabs.push({ label: localize("help"), icon: Support, isActive, onClick: () => openApp(store, help) });
  }
  if (apps.some(isTicketBooster))
    tabs.push({ label: localize("tickets"), icon: Tickets, targetView: "FernholtTicketForm" });
  return tabs;
}

export function pallastrixTabs(store: WidgetStore): Tab[] {
  const { localize } = store;
  const contactView = getContactTargetView(store);
  const questions = getEnabledProperties(store, "faq")?.questions ?? [];
  const tabs = [homeTab(store)];
  if (contactView) tabs.push({ label: localize("contact"), icon: ChatDots, targetView: contactView });
  // The tab appears only for more questions than the limit; exactly as many add none.
  if (questions.length > FAQ_CARD_LIMIT) tabs.push({ label: localize("help"), icon: Support, targetView: "FAQ" });
  return tabs;
}
