/*
 * Works out which inbox page an agent lands on from two permissions and the agent's order of
 * sections. Components get the permissions from `useInboxAccess`, while `firstInboxSectionPath`
 * fetches them for callers outside React, such as the root URL's loader.
 */
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import type { InboxSection } from "@/stores/inbox-sections-order";

interface InboxAccess {
  hasActiveAccessToTicketing: boolean;
  hasQuintaroAccess: boolean;
}

/** The page that opens each section. */
export const INBOX_ENTRY_PATHS: Record<InboxSection, string> = {
  chats: "/inbox/chats/all",
  tickets: "/inbox/tickets/all",
  "ai-agents": "/inbox/ai-agents/active",
  views: "/inbox/views",
};

export function useInboxAccess(): InboxAccess {
  const { resolver } = usePermissionResolver();
  return {
    hasActiveAccessToTicketing: resolver(Permission.TicketingModuleAccess),
    hasQuintaroAccess: resolver(Permission.MessagingModuleAccess),
  };
}

/**
 * "chats" and "ai-agents" fall through to the last line and need messaging access; for "views"
 * either access is enough.
 */
export function mayOpenSection(section: InboxSection, access: InboxAccess): boolean {
  if (section === "tickets") return access.hasActiveAccessToTicketing;
  if (section === "views") return access.hasActiveAccessToTicketing || access.hasQuintaroAccess;
  return access.hasQuintaroAccess;
}

/** The first section, in the agent's own order, that the agent may open. */
export function chooseFirstInboxSectionPath(access: InboxAccess & { sectionsOrder: readonly InboxSection[] }): string {
  // The two additions cover an order that is empty or has no section open to the agent. With an
  // empty order and ticketing access only, "chats" is refused and "tickets" chosen. Duplicates do
  // no harm, as the first match wins.
  const candidates: InboxSection[] = [...access.sectionsOrder, "chats", "tickets"];
  // Without any access the result is still the path of the chats, so callers needn't handle a
  // missing one.
  return INBOX_ENTRY_PATHS[candidates.find((section) => mayOpenSection(section, access)) ?? "chats"];
}

export async function firstInboxSectionPath(): Promise<string> {
  // Both checks run at once, and if either rejects, so does this function; the root URL's loader
  // catches that.
  const [hasActiveAccessToTicketing, hasQuintaroAccess] = await Promise.all([
    checkPermission(Permission.TicketingModuleAccess),
    checkPermission(Permission.MessagingModuleAccess),
  ]);
  // Reads the store directly, without subscribing, and takes the order as it is once the
  // permissions are known.
  const { sectionsOrder } = useInboxNavigationStore.getState();
  return chooseFirstInboxSectionPath({ hasActiveAccessToTicketing, hasQuintaroAccess, sectionsOrder });
}
