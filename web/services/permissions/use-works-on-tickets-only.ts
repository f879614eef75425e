/*
 * Tells components whether the signed-in person has ticketing but not messaging, and suspends
 * until that is known.
 */
import { Permission } from "./permissions";
import { usePermissionResolver } from "./use-permission";

export function useWorksOnTicketsOnly(): boolean {
  const { resolver: has } = usePermissionResolver();
  return !has(Permission.MessagingModuleAccess) && has(Permission.TicketingModuleAccess);
}
