import type { ReactNode } from "react";
import { RouteLink } from "@/design-system/link/RouteLink";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

interface CustomFormsLinkProps {
  /** Without it, the link leads to the list of all forms. */
  formId?: string;
  className?: string;
  onNavigate?: () => void;
  children: ReactNode;
}

/** Links to the settings of custom forms. Somebody who may not manage them gets the text alone. */
export function CustomFormsLink({ formId, children, ...link }: CustomFormsLinkProps) {
  if (!usePermission(Permission.ManageContactForms)) return children;
  return (
    <RouteLink to={formId ? SettingsPaths.EDIT_CUSTOM_FORM(formId) : SettingsPaths.CUSTOM_FORMS} {...link}>
      {children}
    </RouteLink>
  );
}
