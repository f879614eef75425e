import { useEffect, useRef } from "react";
import { useLocation } from "react-router";
import { useStore } from "zustand";
import { decodeSidebarFromBase64, InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";

/** A link can restore these. The ticket form is the agent's own draft and stays out of the URL. */
const LINKABLE: unknown[] = [InboxSidebarContent.cart, InboxSidebarContent.order, InboxSidebarContent.orders_list];

function readLinkable(encoded: string | null | undefined) {
  const sidebar = encoded ? decodeSidebarFromBase64(encoded) : null;
  return sidebar && LINKABLE.includes(sidebar.sidebar_content) ? sidebar : null;
}

/** Keeps the URL's `sidebar` parameter in step with the drawer of `key`, the conversation that the URL names. */
export function useSidebarContentSync(key: string): void {
  const stored = useStore(getInboxSidebarStore(), ({ state }) => state?.[key]);
  const param = new URLSearchParams(useLocation().search).get("sidebar");
  const write = useSearchParamsWriter();
  const previous = useRef({ key, stored });

  useEffect(() => {
    const hasStoreChanged = previous.current.key === key && previous.current.stored !== stored;
    previous.current = { key, stored };
    const mirrored = readLinkable(stored) ? stored : undefined;
    if (!key || (param ?? undefined) === mirrored) return;

    const { state, setSidebar } = getInboxSidebarStore().getState();
    // Navigation between conversations keeps the query, and with it the drawer of the one that was left.
    const isLeftOver = Object.values(state ?? {}).some((other) => other === param);
    const linked = hasStoreChanged || isLeftOver ? null : readLinkable(param);
    if (linked) setSidebar(key, linked);
    if (!linked || getInboxSidebarStore().getState().state?.[key] === stored) write({ sidebar: mirrored });
  }, [key, stored, param, write]);
}
