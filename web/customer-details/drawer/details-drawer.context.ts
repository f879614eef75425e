import { type ComponentType, createContext, useContext, useEffect, useMemo } from "react";
import { useStore } from "zustand";
import { decodeSidebarFromBase64, type InboxSidebar, InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";

export interface DetailsDrawerState {
  isOpen: boolean;
  sidebar: InboxSidebar | null;
  open: (sidebar: InboxSidebar) => void;
  close: () => void;
  /** Whether the drawer has come back with its conversation. What the agent types then is for the message box. */
  isRestored: () => boolean;
}

export const DetailsDrawerContext = createContext<DetailsDrawerState | null>(null);

export const useIsDetailsDrawerOpen = (): boolean => useContext(DetailsDrawerContext)?.isOpen ?? false;

/** The drawer of one conversation (a thread's or ticket's id), which stays open while the agent visits others. */
export function useDetailsDrawerState(key: string): DetailsDrawerState {
  const encoded = useStore(getInboxSidebarStore(), ({ state }) => state?.[key]);
  useEffect(() => () => getInboxSidebarStore().getState().leave(key), [key]);
  return useMemo(() => {
    const { setSidebar, clean } = getInboxSidebarStore().getState();
    const sidebar = encoded ? decodeSidebarFromBase64(encoded) : null;
    return {
      isOpen: sidebar !== null,
      sidebar,
      open: (next) => setSidebar(key, next),
      close: () => clean(key),
      isRestored: () => getInboxSidebarStore().getState().opened !== key,
    };
  }, [key, encoded]);
}

/** The drawer that shows one order. */
export const toOrderSidebar = ({ order_id, order_number, store_uuid }: CustomerOrder): InboxSidebar => ({
  sidebar_content: InboxSidebarContent.order,
  order_id,
  order_number,
  store_uuid,
});

export interface DrawerViewProps {
  chatId: string;
  threadId: string;
  customer: Customer | undefined;
}

/** The content of each kind of drawer, usually lazy. Later features provide theirs from a layout above the column. */
export const DetailsDrawerViewsContext = createContext<
  Partial<Record<InboxSidebarContent, ComponentType<DrawerViewProps>>>
>({});
