/*
 * Renders the support chat widget with the account's identity and session variables. Nothing is
 * rendered until the configuration, the account and the organization are all there, and the
 * customer's name and e-mail address are left out during impersonation.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { accountQuery } from "../accounts/accounts.get";
import { organizationQuery } from "../accounts/organizations/organizations.get";
import { authService } from "../auth/auth.instance";
import { Permission } from "../permissions/permissions";
import { usePermissionState } from "../permissions/use-permission";
import { SupportChatWidget } from "./SupportChatWidget";
import { useMigrationVariables } from "./use-migration-variables";

/** The support chat, if one is configured. It stays hidden until opened. */
export function SupportChat() {
  const { data: account } = accountQuery.useQuery();
  const { data: organization } = organizationQuery.useQuery();
  const { supportChat } = getConfig();
  const { hasPermission: hasChats } = usePermissionState(Permission.MessagingModuleAccess);
  // Hooks must run in the same order on each render, so this one is called before the early return
  // and learns from its argument whether the variables are needed.
  const migration = useMigrationVariables(hasChats && supportChat !== null);
  if (!supportChat || !account || !organization) return null;
  // A support engineer in somebody's account is no customer of that name.
  const isImpersonating = authService().getCapabilities().shouldShowGhostLoginAlert;
  return (
    <SupportChatWidget
      {...supportChat}
      visibility="hidden"
      customerName={isImpersonating ? undefined : account.name}
      customerEmail={isImpersonating ? undefined : account.email}
      sessionVariables={{
        account_id: account.account_id,
        organization_id: organization.organization_id,
        ...migration,
      }}
    />
  );
}
