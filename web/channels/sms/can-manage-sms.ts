import { redirect } from "react-router";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { checkPermission, Permission } from "@/services/permissions/permissions";

/** Loaders run before the layout's gate, so each asks this before it requests anything. */
export const canManageSms = async (): Promise<boolean> =>
  environmentFlags().isEnabled(EnvironmentFlag.SmsNative) && checkPermission(Permission.ManageQuintaroApplications);

/** Throws a redirect to the SMS settings, which say why the screen isn't available. */
export async function requireSmsAccess(): Promise<void> {
  if (!(await canManageSms())) throw redirect(smsPaths.base);
}
