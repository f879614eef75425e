import { checkPermission, Permission } from "@/services/permissions/permissions";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import type { InboxSection } from "@/stores/inbox-sections-order";

interface InboxAccess {
  hasActiveAccessToTicketing: boolean;
  hasQuintaroAccess: boolean;
  sectionsOrder: readonly InboxSection[];
}

/** The sections that exist so far, each with the page that opens it. */
const ENTRY_PATHS: Partial<Record<InboxSection, string>> = { chats: "/inbox/chats/all" };
const DEFAULT_PATH = "/inbox/chats/all";

function mayOpen(section: InboxSection, access: InboxAccess): boolean {
  if (section === "tickets") return access.hasActiveAccessToTicketing;
  if (section === "views") return access.hasActiveAccessToTicketing || access.hasQuintaroAccess;
  return access.hasQuintaroAccess;
}

/** The first section, in the agent's own order, that the agent may open. */
export function chooseFirstInboxSectionPath(access: InboxAccess): string {
  const first = access.sectionsOrder.find((section) => ENTRY_PATHS[section] && mayOpen(section, access));
  return (first && ENTRY_PATHS[first]) ?? DEFAULT_PATH;
}

export async function firstInboxSectionPath(): Promise<string> {
  const [hasActiveAccessToTicketing, hasQuintaroAccess] = await Promise.all([
    checkPermission(Permission.TicketingModuleAccess),
    checkPermission(Permission.MessagingModuleAccess),
  ]);
  const { sectionsOrder } = useInboxNavigationStore.getState();
  return chooseFirstInboxSectionPath({ hasActiveAccessToTicketing, hasQuintaroAccess, sectionsOrder });
}
