import { loadPermissionResolver, Permission } from "./permissions";

/** For pages that open on their tab for tickets then. */
export async function checkWorksOnTicketsOnly(): Promise<boolean> {
  const has = await loadPermissionResolver();
  return !has(Permission.MessagingModuleAccess) && has(Permission.TicketingModuleAccess);
}
