/*
 * Puts the section's groups into the side navigation. Real-time is there for everyone, as it deals
 * with missing access itself, while the other two mount only with their permission, so their hooks
 * don't load counts for agents who can't use them.
 */
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { CampaignsGroup } from "./CampaignsGroup";
import { ContactsGroup } from "./ContactsGroup";
import { RealTimeGroup } from "./RealTimeGroup";

export function CustomersSectionNavigation() {
  const canViewContacts = usePermission(Permission.ViewCustomers);
  const canManageCampaigns = useCanManageCampaigns();
  return (
    <SideNavigation title="Customers" customFooter={null}>
      <RealTimeGroup />
      {canViewContacts && <ContactsGroup />}
      {canManageCampaigns && <CampaignsGroup />}
    </SideNavigation>
  );
}
